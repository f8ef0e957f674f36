-- Runs once, before the first map is loaded. The real content builds some of the windows in scripts.
require "windows"
require "home"

-- Every message from the server comes here first.
function recvmsg(id, body)
end
require "advice"

-- Auras by their number, and the shapes that look different for men and women.
GTab_GuangHuan_AniName = {"UI/aura1"}
GTab_HuaXing_Id = {}
