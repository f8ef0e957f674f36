-- The VIP windows are the native ones.
local kCardTag, kPrivilegesTag = 70, 71

function GameLayer_showPayView()
	local window = OpenNativeWindow("ZhiZunLayer", kPrivilegesTag)
	if window then tolua.cast(window, "ZhiZunLayer"):showPayView() end
end

function VipLayer_reLoadMyVipInfo()
	local window = GameScene:sharedGameScene():GetGameLayer():childByTag(kCardTag)
	if tolua.type(window) == "VipLayer" then window:reLoadMyVipInfo() end
end
