-- The VIP windows are the native ones.
local kCardTag, kPrivilegesTag = 70, 71

function GameLayer_showPayView()
	local window = OpenNativeWindow("ZhiZunLayer", kPrivilegesTag)
	if window then tolua.cast(window, "ZhiZunLayer"):showPayView() end
end

-- The gifts for a first and a second recharge are shown by the scripts, when the server sends their page.
local kWelfare, kPage = 222, 2
local kRechargeGifts = {[9] = "The first recharge's gift", [42] = "The second recharge's gift"}

MessageReaders[kWelfare] = function(body)
	local gift = kRechargeGifts[body:ReadByte()]
	if gift and body:ReadByte() == kPage then SayItIsLacking(gift) end
end

function VipLayer_reLoadMyVipInfo()
	local window = GameScene:sharedGameScene():GetGameLayer():childByTag(kCardTag)
	if tolua.type(window) == "VipLayer" then window:reLoadMyVipInfo() end
end
