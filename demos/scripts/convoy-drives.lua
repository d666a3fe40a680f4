-- All are aboard: whoever drives is told where to.

for _, actor in ipairs(crew.members) do
    assert(actor.activeVehicle and actor.activeVehicle.name == car.name, actor.name .. " is not aboard")
end
local best
for _, point in ipairs(ActorManager.capturePoints) do
    local way = Vector3.Distance(car.transform.position, point.transform.position)
    if way > 120 and (not best or way < best) then best, goal = way, point end
end
car.driver.aiController:Goto(goal.transform.position)
print(car.driver.name .. " drives to " .. goal.name .. ", " .. Mathf.RoundToInt(best) .. " m")
