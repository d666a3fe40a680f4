-- Who kills heals.

behaviour("Leeches")

function Leeches:Start()
    self.health = self.script.mutator:GetConfigurationInt("health")
    self.most = self.script.mutator:GetConfigurationFloat("most")
    GameEvents.onActorDied:AddListener(self, "Feed")
end

function Leeches:Feed(actor, killer, isSilentKill)
    if killer and killer.team ~= actor.team and not isSilentKill and not killer.isDead then
        killer.health = math.max(killer.health, math.min(killer.health + self.health, killer.maxHealth * self.most))
    end
end
