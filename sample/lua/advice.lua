-- Courier Fang's advice: the server sends a message that only the scripts know, and they open the page.
local kAdviceMessage, kAdviceTag = 699, 6001

local before = recvmsg
function recvmsg(id, body)
	before(id, body)
	if id == kAdviceMessage then OpenNativeWindow("qov_BeStrongLayer", kAdviceTag) end
end
