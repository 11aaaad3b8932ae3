-- The spring trail: each place on it pays once, until the time is over.
ActivityView = class("ActivityView", function() return create("PopupBaseView") end)

function ActivityView:create(path, id)
  return ActivityView.new(path, id)
end

function ActivityView:ctor(path, id)
  self.places, self.visited = {}, {}
  self.left = create("Label", "", 24)
  self.left:setPosition(320, 760)
  self:addChild(self.left)
  self.list = create("TableView", 640, 600)
  self.list:setPosition(0, 100)
  self:addChild(self.list)
  registerTableViewHandler(self, self.list)
  schedule(self, function() self:showTime() end, 1)
  LuaController:call("sendCMD", "trail.info", {id = id})
end

function ActivityView:showTime()
  if self.ends then self.left:setString(format_time(math.max(self.ends - getTimeStamp(), 0))) end
end

function ActivityView:CMDCallbackForLua(name, params)
  if name == "trail.info" then
    self.ends, self.places = params.ends, splitString(params.places, ";")
    self.list:reloadData()
    self:showTime()
  elseif name == "trail.visit" then
    createTableFlyReward(params.reward)
  end
end

function ActivityView:numberOfCellsInTableView() return #self.places end
function ActivityView:cellSizeForTable() return 640, 100 end

function ActivityView:tableCellAtIndex(list, index)
  local place, gold = table.unpack(splitString(self.places[index + 1], ":"))
  local row = create("Label", place .. " pays " .. CC_CMDITOA(gold))
  row:setName(place)
  row:setPosition(320, 50)
  return row
end

-- Each place once, however often it is tapped before the server answers, and none after the end.
function ActivityView:tableCellTouched(list, row)
  local place = row:getName()
  if self.visited[place] or getTimeStamp() >= self.ends then return end
  self.visited[place] = true
  LuaController:call("sendCMD", "trail.visit", {place = place})
end
