#pragma once

#include <string>
#include <vector>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

namespace ButtonSmoker {
/// The title of the normal, highlighted and disabled states.
void setText(const Ref<ControlButton>& button, const Value& id);
}  // namespace ButtonSmoker

namespace LabelSmoker {
void setText(const Ref<Label>& label, const Value& id);
}

namespace MarqueeSmoker {
/// The text, running the way the player's language is read.
void setText(const Ref<Marquee>& marquee, const Value& id);
}  // namespace MarqueeSmoker

/// Effects and nodes of a layout that are shown by group. "" is the group that is on when the screen opens.
class GroupSmoker {
 public:
  explicit GroupSmoker(Layout& ui) : ui(ui) {}

  void addGroupParticle(const std::string& nodeName, std::vector<std::string> groups, std::string particle,
                        bool isLoop);
  void addGroupSpine(const std::string& nodeName, std::vector<std::string> groups, std::string atlas, std::string json,
                     std::string animation);
  void addGroupNode(const std::string& nodeName, std::vector<std::string> groups);
  /// Shows one group and hides the rest. A looping particle starts once, any other effect every time.
  void startGroup(const std::string& group = {});

 private:
  struct Entry {
    std::vector<std::string> groups;
    std::function<void(Node& node)> start;
    bool isLoop = false;
    bool started = false;
  };

  Layout& ui;
  std::map<std::string, Entry> entries;
};

/// Particles of a layout by group, where those of the group "" run on, once started, whatever group is shown.
class ParticleSmoker {
 public:
  explicit ParticleSmoker(Layout& ui) : ui(ui) {}

  void addParticle(const std::string& nodeName, std::string particle, std::vector<std::string> groups, bool isLoop);
  void startGroup(const std::string& group = {});

 private:
  struct Entry {
    std::string particle;
    std::vector<std::string> groups;
    bool isLoop = false;
    bool started = false;
  };

  Layout& ui;
  std::map<std::string, Entry> entries;
};

}  // namespace kingdom
