#pragma once

#include "CommonLib/Singleton.h"
#include "game/UIComponent/UiCompoentLuaLayer.h"

namespace kingdom {

/// Keeps the one live icon layer, and whether the log-in data are complete.
class UiCompoentControoller : public Singleton<UiCompoentControoller> {
 public:
  /// A new layer in place of the one that lives.
  Ref<UiCompoentLuaLayer> create(const Value& dict);
  /// The layer has left the scene.
  void exit(const UiCompoentLuaLayer& left);
  Ref<UiCompoentLuaLayer> getCompoentLayer() const { return layer.lock(); }

  /// From now on feature switches are cached, and the layer builds what waited for them.
  void setInitData();
  bool checkHasInitData() const { return hasInitData; }
  static void purge();

 private:
  WeakRef<UiCompoentLuaLayer> layer;
  bool hasInitData = false;
};

}  // namespace kingdom
