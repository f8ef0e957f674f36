-- The scripts' share of a home: the way there, hiring a guard, and where furniture stands.
local kVisit, kHire = 2, 36 -- operations of the home's message that only scripts send
local host = 0

function SetEnterJiaYuanPlayerId(id) host = id end
function EnterJiaYuanScene() MsgDealMgr:QueryJiaYuanGuardMod(kVisit, host) end
EnterJiaYuan = EnterJiaYuanScene
ShowJiaYuanLayer = EnterJiaYuanScene

function ShowJiaYuanGuYong(kind) MsgDealMgr:QueryJiaYuanGuardMod(kHire, kind) end

-- By slot, from 0: the yard's, then the room's. Each takes any piece.
local places = {
	[0] = {{1120, 420}, {1120, 280}},
	[1] = {{420, 480}, {640, 520}, {860, 480}},
}
local part = 0

function GetFurnitureKindSize() FurnPosListSize = 3 end
function GetFurniturePosByType(kind) FurnPosList = {1, 2, 3} end
function SetFurniturePosByGroup(layout) part = layout end
function GetFurniturePosByGroup(map, group, slot) FurnPosByGroup = (places[part] or {})[slot + 1] or {} end
