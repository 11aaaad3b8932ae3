-- An event screen with a button that asks the server and shows what it answers.
ActivityView = class("ActivityView", function() return create("PopupBaseView") end)

function ActivityView:create(path, id)
  return ActivityView.new(path, id)
end

function ActivityView:ctor(path, id)
  self.answer = create("Label", "event " .. id)
  self.answer:setName("answer")
  self:addChild(self.answer)
  local button = create("Button", "Ask")
  button:setName("ask")
  button:onClick(function() LuaController:call("sendCMD", "event.ask", {id = id}) end)
  self:addChild(button)
end

function ActivityView:CMDCallbackForLua(name, params)
  if name == "event.ask" then self.answer:setString(params.text or "") end
end
