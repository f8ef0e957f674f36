-- Runs with every loading screen.
function ShowXianHuaSprWhileLoading()
end
