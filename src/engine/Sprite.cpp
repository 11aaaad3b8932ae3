/*
 * Makes nodes that show named pictures, and runs the timing of particles and skeleton animations
 * as actions on their nodes. Names go through findPicture, which asks the engine's loaded frames
 * first and gamePicture after them. The create functions give null for an unknown name, so callers
 * must check. A new frame also sets the content size, which the nine-part sprite then puts back if
 * it had one.
 */
#include "engine/Sprite.h"

#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/pictures.h"

namespace kingdom {

namespace {

template <class T>
Ref<T> withFrame(std::string_view name) {
  // Looked up before anything is made, so an unknown name leaves no empty sprite behind.
  const auto frame = findPicture(name);
  if (!frame) return nullptr;
  auto sprite = make<T>();
  sprite->setFrame(frame);
  return sprite;
}

}  // namespace

// Asked for names that the engine has not loaded; while it is empty, such names give null.
std::function<Ref<SpriteFrame>(std::string_view name)> gamePicture;

Ref<SpriteFrame> findPicture(std::string_view name) {
  const auto loaded = engine().frames.find(name);
  return loaded || !gamePicture ? loaded : gamePicture(name);
}

Sprite::Sprite() { setAnchorPoint({0.5, 0.5}); }

Sprite::~Sprite() = default;

Ref<Sprite> Sprite::create(std::string_view frameName) { return withFrame<Sprite>(frameName); }

bool Sprite::setFrame(std::string_view name) {
  const auto found = findPicture(name);
  // An unknown name leaves the present frame as it is, and the result tells the caller.
  if (found) setFrame(found);
  return found != nullptr;
}

void Sprite::setFrame(const Ref<SpriteFrame>& value) {
  frame = value;
  setContentSize(frame ? frame->rect.size : Size{});
}

Scale9Sprite::Scale9Sprite() = default;
Scale9Sprite::~Scale9Sprite() = default;

Ref<Scale9Sprite> Scale9Sprite::create(std::string_view frameName) { return withFrame<Scale9Sprite>(frameName); }

void Scale9Sprite::setFrame(const Ref<SpriteFrame>& value) {
  // Sprite::setFrame overwrites the size with that of the frame. One stretched to 200 by 50 stays
  // so with a new frame of 20 by 20; only a size of zero gives way to the frame's.
  const Size chosen = getContentSize();
  Sprite::setFrame(value);
  if (chosen != Size{}) setContentSize(chosen);
}

ColorLayer::ColorLayer(Color color, int opacity, Size size) {
  setColor(color);
  setOpacity(opacity);
  setContentSize(size);
}

Ref<ProgressTimer> ProgressTimer::create(std::string_view frameName) { return withFrame<ProgressTimer>(frameName); }

ParticleSystem::ParticleSystem(std::string name, double seconds) : seconds(seconds) { setName(std::move(name)); }

void ParticleSystem::setAutoRemoveOnFinish(bool value) {
  autoRemove = value;
  // On the scene the moment of entering has passed, so the countdown is started from here.
  if (isRunning()) onEnter();
}

void ParticleSystem::onEnter() {
  // Since ending stays set, entering again does not start a second countdown.
  if (autoRemove && !ending) ending = runAction(sequence({delay(seconds), removeSelf()}));
}

SkeletonAnimation::SkeletonAnimation(std::string json, std::string atlas)
    : json(std::move(json)), atlas(std::move(atlas)) {}

void SkeletonAnimation::setAnimation(int, std::string animation, bool loop) {
  // Ends what is left of the earlier animation, so that its events and its end are no longer
  // reported.
  if (action) stopAction(action);
  playing = std::move(animation);
  loops = loop;
  ActionList round;
  for (const auto& [name, at] : events) {
    // Each event waits in a sequence of its own and all start together, so every delay counts from
    // the start of the round: events at 0.2 and 0.5 come 0.3 s apart.
    round.push_back(sequence({delay(at), callFunc([this, name = name] {
                                const auto handler = happened;
                                if (handler) handler(name);
                              })}));
  }
  // Last, since whoever hears of the end may start the next animation.
  round.push_back(sequence({delay(seconds), callFunc([this] {
                              const auto handler = completed;
                              // The name is passed as a copy, because the handler may start
                              // another animation and so change playing.
                              if (handler) handler(std::string(playing));
                            })}));
  auto whole = spawn(std::move(round));
  // A loop repeats the whole round, so its events and its end are reported each time.
  action = runAction(loop ? repeatForever(std::move(whole)) : std::move(whole));
}

}  // namespace kingdom
