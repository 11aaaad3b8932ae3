/*
 * Shows a popup with the languages of the game and switches to the one that is chosen. The view
 * puts one scaled cell into a scroll view, and that cell lays out a tile for each language. A tap
 * on a tile asks for confirmation, and only a yes reaches speak(), which stores the choice and
 * then has the host reload the game. The language in use is asked from the host each time and not
 * kept here.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A language in which the game can be played.
struct Language {
  // Holds the place in the host's list at first; languages() puts the real code in its stead.
  std::string code;
  const char* name;    ///< as those who speak it call it
  const char* nameId;  ///< of its name in the language that is spoken now
};

std::string currentLanguage() { return host("LocalController").call("getLanguageFileName").text(); }

/// The game knows their codes by their places.
std::vector<Language> languages() {
  std::vector<Language> all{{"1", "简体中文", "102914"}, {"2", "ไทย", "102935"}};
  for (auto& language : all) language.code = host("LocalController").call("getLanguageType", language.code).text();
  // Has to follow the loop above, since until then the codes are still places and none would
  // match.
  if (GlobalDataCtr::getAnalyticID() == "market_global") std::erase_if(all, [](auto& one) { return one.code == "fa"; });
  return all;
}

/// The whole game starts anew in that language.
void speak(const std::string& code) {
  // Choosing the language in use must not cost a reload.
  if (code == currentLanguage()) return;
  host("DynamicResourceController2").call("setCache", "CLIENT_VERSION_FOR_LANG", "");
  engine().defaults.setStringForKey("preferred-language", code);
  engine().defaults.setStringForKey("current-version-code", "");
  // The choice is saved before the host sets up the language and reloads, so that it is already
  // stored when they run.
  engine().defaults.save();
  host("LocalController").call("initLanguage");
  host("GameController").call("reloadGame");
  closeAllPopups();
  host("ChatController").call("onLanguageChanged");
}

// A tile for one language. The one in use has a picture and a colour of its own and takes no taps.
class LanguageSettingCell : public Node {
 public:
  explicit LanguageSettingCell(const Language& language) {
    setContentSize({150, 100});
    const bool isCurrent = language.code == currentLanguage();
    const auto ground = CCLoadSprite::createSprite(isCurrent ? "UI_Sub_Tab.png" : "UI_Sub_Tab_Selected.png");
    const auto name = make<Label>(language.name, 20);
    name->setColor(isCurrent ? Color{255, 174, 71} : colors::white);
    for (const Ref<Node>& part : {Ref<Node>(ground), Ref<Node>(name)}) {
      // The picture may be missing; the name is then shown alone, and it also serves as the area
      // for taps below.
      if (!part) continue;
      part->setAnchorPoint({0.5, 0.5});
      part->setPosition(75, 50);
      addChild(part);
    }
    if (isCurrent) return;
    add(make<TapTracker>(TapLimit{30}))->addArea(ground ? Ref<Node>(ground) : name, [language] {
      // The tap comes long after the constructor, when the list that `language` refers to is gone,
      // so the outer function holds a copy of it and the inner one a copy of the code.
      const Value question =
          YesNoDialog::show(getLang("113996", getLang(language.nameId)), [code = language.code] { speak(code); });
      YesNoDialog::showCancelButton(question);
    });
  }
};

/// All languages, three in a row.
class LanguageSettingAndTranslationCell : public Node {
 public:
  LanguageSettingAndTranslationCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_translationTitle->setString(getLang("102910"));
    ui.m_translationDes->setVisible(false);
    int place = 0;
    for (const auto& language : languages()) {
      // Fills rows from the left: place 4 gives column 1 and row 1, so (200, -100). The division
      // is done in whole numbers before the row height is applied.
      ui.m_listNode->add(make<LanguageSettingCell>(language))->setPosition(place % 3 * 200, place / 3 * -100);
      ++place;
    }
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("LanguageTranslationCell.ccbi") {}
    OUTLET(Label, m_translationTitle);
    OUTLET(Label, m_translationDes);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_totalNode);
    OUTLET(Node, m_listBG);
  } ui;
};

// The popup itself. Its ground is stretched first, and the list is then made to fit what that
// gained.
class LanguageSettingView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("102910"));
    call("onResolveCCBCCControlSelector", Arguments());
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    setContentSize(isTablet ? Size{1536, 2048} : Size{640, 852});
    const double gained = stretchGround(*this, ui.m_popupBG);
    for (Node* tall : {&*ui.m_bg, &*ui.m_listContainer}) growDown(*tall, gained);
    changeBGHeight(ui.m_bg);

    // On a tablet the content is 640 * 2.4 = 1536 wide, which is just the width of the panel set
    // above.
    const double scale = isTablet ? 2.4 : 1;
    // Made only after the container has grown, because the view takes over the size that it has at
    // this moment.
    const auto list = ui.m_listContainer->add(make<ScrollView>(ui.m_listContainer->getContentSize()));
    list->setScrollSize({640 * scale, 353 * scale});
    list->getContainer()->add(make<LanguageSettingAndTranslationCell>())->setScale(scale);
    list->setContentOffset(list->minContainerOffset());
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("LanguageSettingView.ccbi") {}
    OUTLET(Node, m_popupBG);
    OUTLET(Node, m_bg);
    OUTLET(Node, m_listContainer);
  } ui;
};

const RegisterScreen<LanguageSettingView> screen{"game.CommonPopup.LanguageSettingView"};
// Has to stand below `screen`: objects of one file are initialised from top to bottom, and this
// one reads its path.
const OpenEvent opener{"open_LanguageChoosePage", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
