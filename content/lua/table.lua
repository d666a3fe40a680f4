-- What scripts want of tables again and again.

-- The place of a value in a list, or nil.
function table.find(list, value)
    for i, item in ipairs(list) do
        if item == value then return i end
    end
end

function table.contains(list, value)
    return table.find(list, value) ~= nil
end

-- A new table with the same entries.
function table.copy(original)
    local copy = {}
    for key, value in pairs(original) do copy[key] = value end
    return copy
end
