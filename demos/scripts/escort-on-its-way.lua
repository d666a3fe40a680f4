-- Asks whether the squad that the other script formed obeys.

local way = Vector3.Distance(squad.leader.position, goal.transform.position)
print(Mathf.RoundToInt(way) .. " m left")
assert(way < nearest - 20, "the escort does not go where it was sent")
