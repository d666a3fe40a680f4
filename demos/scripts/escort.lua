-- Takes four soldiers out of the battle's plan and sends them as a squad of their own to the nearest flag that is not theirs.

local men = {}
for _, actor in ipairs(ActorManager.GetAliveActorsOnTeam(Team.Blue)) do
    if actor.isBot and #men < 4 then men[#men + 1] = actor end
end
squad = Squad.Create(men)
squad:SetFormation(FormationType.Wedge)

local here = squad.leader.position
nearest, goal = Mathf.Infinity, nil
for _, point in ipairs(ActorManager.capturePoints) do
    local way = Vector3.Distance(here, point.transform.position)
    if point.owner ~= Team.Blue and way < nearest then nearest, goal = way, point end
end
squad:AssignOrder(Order.Create(OrderType.Attack, goal, goal))
print("To " .. goal.name .. ", " .. Mathf.RoundToInt(nearest) .. " m")
assert(squad.order.targetPoint.name == goal.name and #squad.members == 4)
