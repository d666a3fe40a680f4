-- Four against four round a flag. Nobody comes back; who loses all his men loses the battle.

behaviour("LastStand")

local men = 4

function LastStand:on_modify_rules(rules)
    rules.noVehicles = true
end

function LastStand:on_start_game()
    local flag = ActorManager.capturePoints[2].transform.position
    for i = 1, men do
        self:Place(Team.Blue, flag + Vector3(3 * i, 1, -18))
        self:Place(Team.Red, flag + Vector3(3 * i, 1, 18))
    end
    Overlay.ShowMessage("LAST STAND", 4)
    return true     -- no other soldiers
end

function LastStand:Place(team, position)
    local soldier = ActorManager.CreateAIActor(team)
    soldier:SpawnAt(position)
    soldier.aiController.alwaysChargeTarget = true
end

function LastStand:on_actor_died(death)
    local team = death.actor.team
    if ActorManager.IsTeamDead(team) then
        self.Win(team == Team.Blue and Team.Red or Team.Blue)
    end
    return true
end

function LastStand:on_spawn_actors() return true end
