-- The car went where it was sent. The men get out and think for themselves again.

local way = Vector3.Distance(car.transform.position, start)
print("The car has come " .. Mathf.RoundToInt(way) .. " m")
assert(way > 60, "the car does not go where it was sent")
for _, actor in ipairs(crew.members) do
    actor.aiController:ReleaseDefaultMovementOverride()
    actor:ExitVehicle()
    assert(not actor.isSeated, actor.name .. " stays in his seat")
end
