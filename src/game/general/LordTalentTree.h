#pragma once

#include <map>

#include "engine/ScrollView.h"
#include "game/skill/Lord.h"

namespace kingdom {

class HeroTalentCell;

/// A line of the lord's skills as a tree that the player scrolls. A tap on a skill opens a window about it, where he
/// spends points on it. "generalSkillUpdate" tells of each, or "generalUnlockSkillUpdate" with the skill's id when that
/// opens others.
class LordTalentTree : public ScrollView {
 public:
  explicit LordTalentTree(Size view);

  /// `tab` counts the lines from 0. One that the lord has not learnt is shown as its table has it.
  void show(const Lord& lord, int tab, int page);
  void scrollToTop();
  /// Brings a skill to the middle; to the top when the tree lacks it.
  void scrollTo(const std::string& skillId);
  /// One has reached its highest level, and the skills that it opens light up.
  void showOpened(const std::string& skillId);

  /// What the game's guide points at: the first skill. Null while there is none.
  Ref<Node> getGuide() const { return guide->getParent() ? guide : nullptr; }

 private:
  struct Talent {
    LordSkill skill;
    Ref<HeroTalentCell> cell;
  };
  struct Page {
    const Lord& lord;
    int number;
    int tab;
    bool isLearnt;
  };
  void addTalent(const LordSkill& skill, const Page& page);
  void addLines(const Talent& talent, int page);
  /// Puts what lies that high in the tree to a height of the window.
  void bring(double treeHeight, double windowHeight);

  std::map<std::string, Talent> talents;
  Ref<Node> tree;
  Ref<Node> guide = make<Node>();
};

}  // namespace kingdom
