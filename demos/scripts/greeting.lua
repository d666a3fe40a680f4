print("Half way to the flag: " .. tostring(Vector3.Lerp(Vector3(0, 1, 0), Vector3(20, 1, 0), 0.5)))

local ok, reason = pcall(function() return Vector3.Dot(Vector3.up, nil) end)
print("A mistake says what is wrong: " .. reason)
