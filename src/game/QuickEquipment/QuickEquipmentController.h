#pragma once

#include <array>
#include <functional>

#include "CommonLib/Singleton.h"
#include "game/CommonPopup/Knight/knightTitles.h"
#include "game/QuickEquipment/presets.h"
#include "game/hero/NewUI/NewHeroEquipPanel.h"
#include "game/hero/heroEquipment.h"

namespace kingdom {

/// Lets the list of who is in a preset show anew whom the player has. Nothing in the layer posts it.
inline constexpr const char* MsgGetQuickEquipmentInfo = "Msg_Get_Quick_Equipment_Info";

/// Keeps the player's presets, numbered from 1.
///
/// What the player changes belongs to the page where he does it, until it is saved. A change counts at once; when the
/// server refuses it or does not answer, the presets are asked for again.
class QuickEquipmentController : public Singleton<QuickEquipmentController> {
 public:
  static constexpr int presetCount = 3;

  /// Asks the server for the presets and the game for the titles to choose from.
  void load();
  /// Null for one that has not arrived.
  const Preset* getPreset(int number) const;
  /// What somebody has in a preset, which may be nothing.
  PresetEntry getEntry(int number, const std::string& wearer) const;
  /// The lord and the player's heroes.
  static std::vector<std::string> getWearers();

  /// The player's pieces by place, with who wears them in a preset.
  using Outfits = std::array<EquipmentPlan, EquipPlace::DragonJade + 1>;
  /// Pieces that the player has no more leave the preset.
  Outfits getOutfits(int number);

  /// `failed` runs when the server does not take it.
  void saveOutfits(int number, const Outfits& outfits, std::function<void()> failed);
  void saveTalents(int number, const std::string& wearer, const PresetTalents& talents, std::function<void()> failed);
  void saveTitle(int number, std::int64_t title, std::function<void()> failed);

  /// The titles that the player can wear, by rank, as they were when the presets were loaded.
  struct TitleGroup {
    std::int64_t rank;
    std::vector<KnightTitle> titles;
    bool isOpen = false;  ///< the player looks into it
  };
  std::vector<TitleGroup> titles;

  /// A preset can't be worn before the server has all of it; askedNews tells when that may have changed.
  bool isSaving() const { return *saves > 0; }

  /// In gold.
  std::int64_t getPrice(int number) const;
  /// Lets the lord and the heroes wear a preset, one at a time: `isAsked(wearCommand)` until the server has answered.
  static void wear(int number);
  static constexpr const char* wearCommand = "useronkey.reload";

 private:
  struct Change {
    std::string wearer;
    std::string field;
    std::string text;
  };
  void request();
  void save(int number, const std::vector<Change>& changes, std::function<void()> failed);
  void apply(int number, const std::vector<Change>& changes);
  void takeBack(int number, const Preset& former);
  std::vector<Change> changesOf(int number, const Outfits& outfits, const std::vector<std::string>& wearers) const;

  std::vector<Preset> presets;
  std::shared_ptr<int> saves = std::make_shared<int>(0);  ///< that wait for their answer
};

}  // namespace kingdom
