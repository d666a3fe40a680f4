-- Four against four for a flag. Nobody comes back; who loses all his men loses the battle.

behaviour("LastStand")

local men = 4

function LastStand:on_modify_rules(rules)
    rules.noVehicles = true
end

function LastStand:on_start_game()
    local flag = ActorManager.capturePoints[2]
    self.blue = self:Place(Team.Blue, flag, -18)
    self.red = self:Place(Team.Red, flag, 18)
    self.nextLook = Time.time + 10
    Overlay.ShowMessage("LAST STAND", 4)
    return true     -- no other soldiers
end

function LastStand:Place(team, flag, distance)
    local soldiers = {}
    for i = 1, men do
        soldiers[i] = ActorManager.CreateAIActor(team)
        soldiers[i]:SpawnAt(flag.transform.position + Vector3(3 * i, 1, distance))
        soldiers[i].aiController.alwaysChargeTarget = true
    end
    return Squad.Create(soldiers)
end

-- Whoever has lost sight of the enemy goes and looks for him.
function LastStand:Update()
    if Time.time > self.nextLook then
        self.nextLook = Time.time + 10
        self:Seek(self.blue, self.red)
        self:Seek(self.red, self.blue)
    end
end

function LastStand:Seek(squad, enemies)
    if squad.leader ~= nil and enemies.leader ~= nil then
        squad:AssignOrder(Order.CreateMoveOrder(enemies.leader.transform.position))
    end
end

function LastStand:on_actor_died(death)
    local team = death.actor.team
    if ActorManager.IsTeamDead(team) then
        self.Win(team == Team.Blue and Team.Red or Team.Blue)
    end
    return true
end

function LastStand:on_spawn_actors() return true end
