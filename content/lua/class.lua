-- class(name): a new class. Its functions are the methods of all objects that class:new(...) makes.
-- class(name, base) begins with the methods of another one. A method "constructor" is called for each new object.
function class(name, base)
    local made = { name = name }
    made.__index = made
    made.__tostring = function(object) return rawget(object, "name") or name end

    function made.new(self, ...)
        local object = setmetatable({}, self)
        if object.constructor then object:constructor(...) end
        return object
    end

    return setmetatable(made, { __index = base, __call = made.new })
end
