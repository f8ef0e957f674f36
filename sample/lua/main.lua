-- Runs once, before the first map is loaded. The real content builds some of the windows in scripts.

-- Every message from the server comes here first.
function recvmsg(id, body)
end
