#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// The moving face of a portrait's skin. Its files may still be on their way to the player: it looks for them until
/// they are there.
class AvatarFaceShowView : public Node {
 public:
  explicit AvatarFaceShowView(std::string skin) : skin(std::move(skin)) {}

 protected:
  void onEnter() override;

 private:
  void look();
  bool show();

  std::string skin;
};

/// Puts faces on a picture: "skin,x,y,scale|...", where all but the skin may be left out.
void addAvatarFaces(Node& picture, std::string_view faces);

}  // namespace kingdom
