-- Runs once, before the first map is loaded. The real content builds some of the windows in scripts.

-- What only scripts read: a function of the body for each message id.
MessageReaders = {}

require "windows"
require "home"
require "forge"
require "daily"
require "vip"

-- Every message from the server comes here first.
function recvmsg(id, body)
	local read = MessageReaders[id]
	if read then read(tolua.cast(body, "qov_Stream")) end
end
require "advice"

-- Auras by their number, and the shapes that look different for men and women.
GTab_GuangHuan_AniName = {"UI/aura1"}
GTab_HuaXing_Id = {}
