-- Three soldiers become a squad and walk to the nearest empty car.

local nearest, first
for _, vehicle in ipairs(ActorManager.vehicles) do
    if vehicle.isCar and vehicle.isEmpty and #vehicle.seats >= 4 then
        for _, actor in ipairs(ActorManager.GetAliveActorsOnTeam(Team.Blue)) do
            local way = Vector3.Distance(actor.position, vehicle.transform.position)
            if actor.isBot and not actor.isSeated and (not nearest or way < nearest) then nearest, car = way, vehicle end
        end
    end
end
local men = {}
for _, actor in ipairs(ActorManager.GetAliveActorsOnTeam(Team.Blue)) do
    if actor.isBot and not actor.isSeated then men[#men + 1] = actor end
end
table.sort(men, function(a, b) return Vector3.Distance(a.position, car.transform.position) < Vector3.Distance(b.position, car.transform.position) end)
crew = Squad.Create({men[1], men[2], men[3]})
for _, actor in ipairs(crew.members) do
    actor.aiController:OverrideDefaultMovement()
    actor.aiController:GotoAndEnterVehicle(car)
end
start = car.transform.position
print(#crew.members .. " men to the " .. car.name .. ", " .. Mathf.RoundToInt(nearest) .. " m")
