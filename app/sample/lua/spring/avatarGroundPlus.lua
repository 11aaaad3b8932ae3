-- The ground under an avatar in spring.
avatarGround = avatarGround or {}
avatarGround.spring = {}

function avatarGround.spring:create()
  local ground = create("Node")
  ground:addChild(create("Label", "flowers"))
  return ground
end
