/*
 * Sets texts by their ids and switches nodes of a layout between named groups. Entries are
 * collected by node name first; starting a group then walks all of them, settles which nodes are
 * visible and creates effects where they are due. Both group classes remember which entries have
 * started, so that a looping effect is not created a second time.
 */
#include "Editor/smokers.h"

#include "CommonLib/print.h"
#include "Editor/CustomUtility.h"

namespace kingdom {

void ButtonSmoker::setText(const Ref<ControlButton>& button, const Value& id) {
  if (button) button->setTitle(CustomUtility::GetLang(id));
}

void LabelSmoker::setText(const Ref<Label>& label, const Value& id) {
  if (label) label->setString(CustomUtility::GetLang(id));
}

void MarqueeSmoker::setText(const Ref<Marquee>& marquee, const Value& id) {
  LabelSmoker::setText(marquee, id);
  CustomUtility::FitMarqueeStyle(marquee);
}

void GroupSmoker::addGroupParticle(const std::string& nodeName, std::vector<std::string> groups, std::string particle,
                                   bool isLoop) {
  // Adding the same node name again replaces the earlier entry.
  entries[nodeName] = {
      std::move(groups),
      [particle = std::move(particle), isLoop](Node& node) { CustomUtility::createParticle(node, particle, isLoop); },
      isLoop};
}

void GroupSmoker::addGroupSpine(const std::string& nodeName, std::vector<std::string> groups, std::string atlas,
                                std::string json, std::string animation) {
  entries[nodeName] = {std::move(groups),
                       [atlas = std::move(atlas), json = std::move(json), animation = std::move(animation)](
                           Node& node) { CustomUtility::createSpine(node, json, atlas, animation); }};
}

void GroupSmoker::addGroupNode(const std::string& nodeName, std::vector<std::string> groups) {
  // Without a start function the groups only switch the node's visibility.
  entries[nodeName] = {std::move(groups), nullptr};
}

void GroupSmoker::startGroup(const std::string& group) {
  for (auto& [name, entry] : entries) {
    const auto node = ui.need(name);
    if (!node) continue;
    const bool isShown = std::find(entry.groups.begin(), entry.groups.end(), group) != entry.groups.end();
    node->setVisible(isShown);
    // A looping effect starts once and is merely shown again later; one that does not loop starts
    // anew each time one of its groups does.
    if (!isShown || !entry.start || (entry.started && entry.isLoop)) continue;
    Dprint("startGroup", group, name);
    entry.started = true;
    entry.start(*node);
  }
}

void ParticleSmoker::addParticle(const std::string& nodeName, std::string particle, std::vector<std::string> groups,
                                 bool isLoop) {
  entries[nodeName] = {std::move(particle), std::move(groups), isLoop};
}

void ParticleSmoker::startGroup(const std::string& group) {
  for (auto& [name, entry] : entries) {
    const auto node = ui.need(name);
    if (!node) continue;
    // With the groups "idle" and "win", starting "win" hides the node at "idle", then shows it at
    // "win" and stops there; starting "lose" leaves it hidden. An entry without groups leaves its
    // node as it is.
    for (const auto& own : entry.groups) {
      if (own.empty() && entry.started) break;  // runs on as it is
      node->setVisible(own == group);
      if (own != group) continue;
      if (!entry.started || !entry.isLoop) CustomUtility::createParticle(*node, entry.particle, entry.isLoop);
      entry.started = true;
      break;
    }
  }
}

}  // namespace kingdom
