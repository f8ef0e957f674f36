-- Makes one room's script bindings from the marked lines of its headers. The build runs it in tolua++5.1 (-L), whose own
-- parser stops at C++98; what it writes is a list of calls to engine/script/ScriptBinding.h, and the compiler finds the types.
--
-- A declaration that ends in `// tolua_export` is known to scripts, under the same name:
--   class PetLayer : public LayerEx { // tolua_export       and the closing brace too
--   namespace MsgDealMgr { // tolua_export                  scripts see it as a class, whose functions may stand in many headers
--   static PetLayer* create(); // tolua_export              PetLayer:create()
--   void SetPage(int page, bool quiet = false); // …        layer:SetPage(2)
--   int level = 0; // …                                     pet.level; constants too: PetLayer.kPages
--   enum Kind { // …                                        marked once, at its beginning: all its names
--   int AddPart(int part); // tolua_export as addPart       where scripts have another name for it
--   int GetPart(); // tolua_export also getPart             where they have a second one
--   Pet* FindPet(int id); // tolua_export copied            scripts get a copy: for what points into a list that changes
--   void Forget(...); // …                                  takes any arguments
--   using CHero = ::CHero; // …                             in a class: DataMgr.CHero; both stand in the same room
-- One declaration, one line. Of several functions with one name a script's text picks the one that takes a text, its number
-- the one that takes a number; of those that fit equally the last is tried first.

local option = _extra_parameters -- out, open, root, shown, headers: given with -E by bindings.cmake
local file, number, line, alias, secondName, isCopied

local function fail(why)
	io.stderr:write(file, ":", number, ": error: ", why, ": ", line, "\n")
	os.exit(1)
end

local function trim(text) return (text:gsub("^%s+", ""):gsub("%s+$", "")) end

-- Cuts at the commas outside brackets and quotes.
local function split(text)
	local parts, depth, from, quote = {}, 0, 1, nil
	for at = 1, #text do
		local c = text:sub(at, at)
		if quote then
			if c == quote and text:sub(at - 1, at - 1) ~= "\\" then quote = nil end
		elseif c == '"' or c == "'" then quote = c
		elseif c:find("[(<{%[]") then depth = depth + 1
		elseif c:find("[)>}%]]") then depth = depth - 1
		elseif c == "," and depth == 0 then
			parts[#parts + 1] = trim(text:sub(from, at - 1))
			from = at + 1
		end
	end
	local last = trim(text:sub(from))
	if last ~= "" then parts[#parts + 1] = last end
	return parts
end

-- `const std::string& name = ""` without name and default.
local typeWords = { int = true, char = true, bool = true, float = true, double = true, short = true, long = true, unsigned = true, signed = true }
local function typeOf(parameter)
	parameter = trim((parameter:gsub("=.*", "")))
	local rest, last = parameter:match("^(.-)%s*([%a_][%w_]*)$")
	if not last or rest == "" or rest == "const" or rest:find("::$") or typeWords[last] then return parameter end
	return rest
end

-- ---- What the room declares

local tables, byName, scopes = {}, {}, {}

local function open(kind, name, cpp, base)
	local key = cpp or ""
	if not byName[key] then
		byName[key] = { kind = kind, name = name, cpp = cpp, base = base, needs = {}, lines = {} }
		tables[#tables + 1] = byName[key]
	end
	return byName[key]
end
local globals = open("namespace")

local function scope() return scopes[#scopes] or globals end
local function inside(name) return scope().cpp and scope().cpp .. "::" .. name or name end
local function emit(text, ...)
	local lines, place = scope().lines, ('#line %d "%s"'):format(number, file)
	if lines.place ~= place then lines[#lines + 1], lines.place = place, place end
	lines[#lines + 1] = "\t" .. text:format(...)
end

-- Each member gets a plain function of its own; lambdas would compile three times as long.
local functions = {}
local function bind(kind, name, result, parameters, expression)
	if isCopied then expression = "copyForScript(" .. expression .. ")" end
	local place = ('#line %d "%s"\n'):format(number, file)
	functions[#functions + 1] = ("%sstatic %s f%d(void* self%s) { return %s; }"):format(place, result, #functions + 1, parameters, expression)
	emit("type.%s(%sf%d);", kind, name and '"' .. name .. '", ' or "", #functions)
	if secondName and name then emit('type.%s("%s", f%d);', kind, secondName, #functions) end
end

local function constant(name) emit('type.constant("%s", %s);', name, inside(name)) end

local function declareFunction(head, arguments)
	local name = head:match("([~%w_]+)%s*$")
	local own = scope()
	if not name or head:find("operator") then fail("scripts can't have this function") end
	if name:sub(1, 1) == "~" then return end
	local static = own.kind == "namespace" or (" " .. head):find("%sstatic%s")
	local types, names, defaults, rest = {}, {}, 0, ""
	for i, parameter in ipairs(split(arguments:sub(2, -2))) do
		if parameter == "..." then
			rest = ", ScriptRest"
		elseif parameter ~= "void" then
			types[i] = typeOf(parameter)
			names[i] = types[i]:find("&&$") and "std::move(a" .. i .. ")" or "a" .. i
			if parameter:find("=") then defaults = defaults + 1 end
		end
	end
	for count = #types, #types - defaults, -1 do -- the whole list is tried last, so that a mistake is told by it
		local parameters, passed = "", table.concat(names, ", ", 1, count)
		for i = 1, count do parameters = parameters .. ", " .. types[i] .. " a" .. i end
		parameters = parameters .. rest
		if name == own.name then
			bind("constructor", nil, "auto", parameters, ("makeForScript<%s>(%s)"):format(own.cpp, passed))
		elseif static then
			bind("function", alias or name, "decltype(auto)", parameters, ("%s(%s)"):format(inside(name), passed))
		else
			bind("method", alias or name, "decltype(auto)", parameters, ("static_cast<%s*>(self)->%s(%s)"):format(own.cpp, name, passed))
		end
	end
end

local function declareFields(code)
	local constants = scope().kind == "namespace" or (" " .. code):find("%sstatic%s")
	if constants and not code:find("const") then fail("scripts can't have this variable") end
	for _, part in ipairs(split((code:gsub(";.*", "")))) do
		local name = part:gsub("%s*[=%[{].*", ""):match("([%a_][%w_]*)$")
		if not name then fail("not understood") end
		if constants then constant(name) else bind("field", name, "auto&", "", ("static_cast<%s*>(self)->%s"):format(scope().cpp, name)) end
	end
end

local function declareEnum(code, nextLine)
	while not code:find("}") do code = code .. " " .. (nextLine() or fail("this enumeration has no end")) end
	local class, name, names = code:match("^enum%s+(%l*)%s*([%w_]*)[^{]*{(.*)}")
	local scoped = class == "class" or class == "struct"
	if scoped then scopes[#scopes + 1] = open("namespace", name, inside(name)) end
	for _, one in ipairs(split(names)) do constant(one:match("^[%w_]+")) end
	if scoped then scopes[#scopes] = nil end
end

local function declareNested(code)
	local name, class = code:match("^using%s+([%w_]+)%s*=%s*:*([%w_:]+);")
	if not name then fail("not understood") end
	table.insert(scope().needs, class)
	emit('type.nested("%s", scriptClass<%s>);', name, inside(name))
end

local function declare(code, nextLine)
	local kind, name, rest = code:match("^(%l+)%s+([%w_:]+)%s*(.-)%s*{$")
	if kind == "namespace" or kind == "class" or kind == "struct" then
		local base = rest:match(":%s*(.*)")
		base = base and split(base)[1]:gsub("^public%s+", "")
		scopes[#scopes + 1] = open(kind == "namespace" and kind or "class", name:match("[%w_]+$"), inside(name), base)
	elseif code:find("^}") then
		if #scopes == 0 then fail("the opening brace isn't marked") end
		scopes[#scopes] = nil
	elseif code:find("^enum%s") then
		declareEnum(code, nextLine)
	elseif code:find("^using%s") then
		declareNested(code)
	elseif code:match("[=({;]") == "(" then
		declareFunction(code:match("^(.-)(%b())"))
	elseif code:find(";") then
		declareFields(code)
	else
		fail("not understood")
	end
end

local function readHeader(path)
	local lines = assert(io.open(option.root .. "/" .. path)):lines()
	file, number = option.shown .. path, 0
	local marked = false
	local function nextLine() -- without comments
		local text = lines()
		if not text then return nil end
		line, number, marked = trim(text), number + 1, text:find("//.*tolua_export")
		alias = text:match("//.*tolua_export as ([%w_]+)")
		secondName = text:match("//.*tolua_export also ([%w_]+)")
		isCopied = text:find("//.*tolua_export copied")
		return trim((text:gsub("//.*", ""):gsub("/%*.-%*/", ""):gsub("%[%[.-%]%]", "")))
	end
	local any = false
	for code in nextLine do
		if marked then
			any = true
			declare(code, nextLine)
		end
	end
	if #scopes > 0 then fail("the closing brace of " .. scope().name .. " isn't marked") end
	return any
end

-- ---- The file

local out, opens = {}, {}
local function write(one)
	if one.written then return end
	one.written = true
	local base = one.base and byName[one.base:gsub("^engine::", "")]
	if base then write(base) end -- scripts inherit what the base has by then
	for _, class in ipairs(one.needs) do
		if byName[class] then write(byName[class]) end
	end
	if #one.lines == 0 and one.kind == "namespace" then return end
	opens[#opens + 1] = ("\topen%d(L);"):format(#opens + 1)
	out[#out + 1] = ("static void open%d(lua_State* L) {"):format(#opens)
	if one.kind == "class" then
		out[#out + 1] = ('\tScriptTable type(L, describeClass<%s%s>("%s"));'):format(one.cpp, one.base and ", " .. one.base or "", one.name)
	else
		out[#out + 1] = ("\tScriptTable type(L, %s);"):format(one.name and '"' .. one.name .. '"' or "nullptr")
	end
	out[#out + 1] = table.concat(one.lines, "\n")
	out[#out + 1] = "}"
end

local function main()
	local headers = {}
	for path in option.headers:gmatch("[^,]+") do
		if readHeader(path) then headers[#headers + 1] = '#include "' .. path .. '"' end
	end
	for _, one in ipairs(tables) do write(one) end
	local text = table.concat({
		"// Made by cmake/bindings.lua from marked header lines.",
		#opens > 0 and '#include "engine/script/ScriptBinding.h"\n' .. table.concat(headers, "\n") .. "\nusing namespace engine;" or "struct lua_State;",
		table.concat(functions, "\n"),
		table.concat(out, "\n"),
		"void " .. option.open .. "(lua_State* L) {",
		table.concat(opens, "\n"),
		"}\n",
	}, "\n")
	local old = io.open(option.out)
	if old and old:read("*a") == text then return end -- an unchanged file isn't compiled again
	local new = assert(io.open(option.out, "w"))
	assert(new:write(text))
	new:close()
end

-- tolua++ itself answers 0 whatever happens.
local good, problem = pcall(main)
if not good then io.stderr:write("error: ", problem, "\n") end
os.exit(good and 0 or 1)
