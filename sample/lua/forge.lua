-- The forge is a native window that scripts open, and refresh from the server's answers.
local kTag, kPages, kRefine = 39, 4, 67

local function Forge()
	local layer = GameScene:sharedGameScene():GetGameLayer()
	return layer and layer:childByTag(kTag)
end

-- A page that is still closed to the hero says so, and the first one is shown.
function ShowDuanZaoLayer(page)
	local forge = OpenNativeWindow("DuanZaoLayer", kTag)
	if not forge then return end
	forge:RadioCallBack(kPages - 1 - page)
	if forge:GetSelectedPage() < 0 then forge:SelPageByIndex(0) end
end

function LoadDuanZaoLayerWithItemPosLua(kind, position)
	if Forge() then Forge():LoadLayerWithItemPos(kind, position) end
end

function UpdateDuanZaoLayerItem(what)
	if Forge() then Forge():UpdateLayerItem(what) end
end

function UpdateDuanZaoStoneAndItemNum()
	UpdateDuanZaoLayerItem(0)
end

function UpdateDuanZaoEnforceInfo(message)
	local body = tolua.cast(message, "qov_Stream")
	local chance = body:ReadByte()
	local main = body:ReadWord()
	local life = body:ReadWord()
	local cost = body:ReadUInt()
	if Forge() then Forge():UpdateEnforceEquipInfo(chance, 0, main, 0, life, cost) end
end

-- Refining and re-rolling: whether the piece has changed, and what to tell the player.
MessageReaders[kRefine] = function(body)
	local hasChanged = body:ReadByte() ~= 0
	local text = body:ReadString()
	if text ~= "" then TipsMgr:GetInstance():SetCenterTip(text) end
	if hasChanged then UpdateDuanZaoLayerItem(1) end
end
