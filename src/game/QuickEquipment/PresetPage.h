#pragma once

#include "engine/Control.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// A page of the preset editor. It keeps what the player changes until he saves it, or leaves it for another page.
class PresetPage : public Node {
 public:
  struct Subject {
    Size size;                ///< of the page
    int preset = 0;           ///< its number
    std::string wearer;       ///< a hero's id, or EquipChoice::lord
    Ref<ControlButton> save;  ///< which the page turns on and off
    bool isLord() const;
  };
  explicit PresetPage(Subject subject);

  /// The page comes to the front and shows what is saved.
  virtual void onShow() = 0;
  /// Whether something is not saved.
  virtual bool checkChanged() const { return isChanged; }
  virtual void saveData() = 0;
  /// Clears what the wearer has here; that has to be saved, too.
  virtual void reset() = 0;

 protected:
  /// Loads a layout that is made for the smallest phone: it hangs from the top of the page.
  void load(Layout& ui);
  /// Lets an area that hangs there reach down to the foot of the page.
  void reachDown(const Layout& ui, Node& area) const;
  void setChanged(bool value);
  /// For a save that the server does not take, perhaps long after: what the player still sees is unsaved again.
  std::function<void()> whenRefused();

  const Subject subject;

 private:
  bool isChanged = false;
};

Ref<PresetPage> createEquipmentPage(const PresetPage::Subject& subject);
Ref<PresetPage> createTalentPage(const PresetPage::Subject& subject);
Ref<PresetPage> createKnightPage(const PresetPage::Subject& subject);

}  // namespace kingdom
