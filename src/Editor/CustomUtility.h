#pragma once

#include <optional>
#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

/// What layout bindings ask of the game, gathered in one place.
namespace kingdom::CustomUtility {

inline constexpr Size tabletContainer{640, 852};
inline constexpr double tabletScale = 2.4;

/// Loads a layout into its binding and the view that owns it. Null when the layout cannot be read or the game cannot
/// set the view up. Without an owner the root node is only returned.
Ref<Node> LoadUi(const std::string& file, Layout* ui, Node* owner, bool isAutoHd = false, int viewType = 0,
                 std::optional<Size> viewSize = {});
/// The same as the binding itself declares it, with its resource groups first.
Ref<Node> LoadUi(Layout& ui, Node& owner);

void DoRes(int index, bool isLoad, bool isUseCount = false);
std::string GetLang(const Value& id);
void FitMarqueeStyle(const Ref<Node>& marquee);
void OpenUiInWindow(const Ref<Node>& view);
void OpenUiInScreen(const Ref<Node>& view);
void CloseUi(const Layout& ui);

/// A particle system of the game on a node. One that does not loop removes itself when it is done.
Ref<ParticleSystem> createParticle(Node& parent, const std::string& name, bool isLoop = true);
/// A figure on a node; a named animation plays in a loop.
Ref<SkeletonAnimation> createSpine(Node& parent, const std::string& json, const std::string& atlas,
                                   const std::string& animation = {});

}  // namespace kingdom::CustomUtility
