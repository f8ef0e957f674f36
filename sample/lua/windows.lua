-- The windows that the game leaves to its scripts. The sample opens the native one of the same purpose where there is one
-- (its class and its `create` must be marked for scripts), and else says that it lacks it.
-- A feature that needs more defines the global itself, in a file of its own that main.lua requires after this one.
local windows = {
	-- the global that the game calls, what it shows, the native class and its tag in the in-game layer
	{"AskJieYi", "The request of an oath"},
	{"QueryCangCuStore", "The warehouse"},
	{"ShowBagHXCard", "The page of shape cards"},
	{"ShowCailiaoFubenLayer", "The list of material dungeons"},
	{"ShowChangeHeadIconLayer", "The choice of portraits"},
	{"ShowChengZhanJiHuaLayer", "The growth plan"},
	{"ShowChiBangLayer", "The wings' window"},
	{"ShowClientTool", "The tool box"},
	{"ShowFanpaiLayer", "The card game"},
	{"ShowFeiShengXiuLianSys", "Ascension training"},
	{"ShowHomeBuZhiLayer", "Furnishing"},
	{"ShowHorseLayer", "The mounts' window"},
	{"ShowJiaYuanZzCangKu", "The storehouse"},
	{"ShowJieYiSys", "Sworn brotherhood"},
	{"ShowJiuXiaoTaLayer", "The sky tower"},
	{"ShowLingShowLayer", "The spirit beasts' window"},
	{"ShowMinggeSys", "Fate"},
	{"ShowPetAssistLayer", "The assisting pets' window"},
	{"ShowShenJieKuaFuDuoBao", "The treasure hunt between servers"},
	{"ShowShenQiLayer", "The artifacts' window", "ShenQiLayer", 74},
	{"ShowStageGoalLayer", "The list of stage goals", "StageGoalLayer", 73},
	{"ShowVipLayer", "The VIP window", "VipLayer", 70},
	{"ShowWelfareKaiFuLayer", "The opening festival"},
	{"ShowXiangCe", "The album"},
	{"ShowXianHuaSys", "The flower shop"},
	{"ShowXianJianDaHuiLayer", "The sword contest"},
	{"ShowXianKunLayer", "Xian Kun"},
	{"ShowXianYuanLayer", "The card album"},
	{"ShowXunFangGongShiLayer", "The table of odds"},
	{"ShowYaoShiDuoBao", "The key treasure"},
	{"ShowZhiGouLayer", "Direct purchase"},
	{"ShowZhiZunLayer", "The privileges' window", "ZhiZunLayer", 71},
	{"ShowZhongZhiYuanLayer", "The plantation"},
	{"ShowZhuanSheng", "Ascension"},
	{"Showlingshu", "The sky book"},
	{"showMarriageSendPage", "The page of gifts for the spouse"},
	{"showSysShieldLayer", "The choice of what is hidden"},
	{"showTangBaoCiFu", "The dumpling feast"},
	{"showTopicLayer", "The choice of a topic"},
}

local kWindowZ = 10

-- The one that is open under that tag, or a new one of that class; nil when scripts can't make it.
function OpenNativeWindow(class, tag)
	local layer = GameScene:sharedGameScene():GetGameLayer()
	local window = layer:childByTag(tag)
	if window or not (_G[class] and rawget(_G[class], "create")) then return window end
	window = _G[class]:create()
	if window then layer:addChild(window, kWindowZ, tag) end
	return window
end

function SayItIsLacking(what) TipsMgr:GetInstance():SetCenterTip(what .. " belongs to the game's scripts.") end

for _, row in ipairs(windows) do
	local global, what, class, tag = unpack(row)
	_G[global] = function()
		if class and OpenNativeWindow(class, tag) then return end
		SayItIsLacking(what)
	end
end

-- What the game asks the scripts for the settings' portrait.
function getTouXiangKuangType(id) GVar_TouXiangKuang_Type = 1 end -- a still picture
