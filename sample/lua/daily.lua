-- The hub of the day's activities is the native one, which reads its replies itself.
local kHubTag, kAskForList, kSearchTreasure = 61, 1, 2

function ShowDailyTaskLayer(page)
	local hub = OpenNativeWindow("DailyTaskLayer", kHubTag)
	if not hub then return end
	tolua.cast(hub, "DailyTaskLayer"):SelPageByIndex(page or 0)
	MsgDealMgr:QueryDailyActivityList(kAskForList, 0)
end

function HandleDailyTaskLayerMsg(body) end

function clickSpringCangBaoTu(used) MsgDealMgr:QueryCangBaotuInfo(kSearchTreasure) end
