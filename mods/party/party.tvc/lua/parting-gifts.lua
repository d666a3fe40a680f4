-- Who falls leaves a live grenade at his feet.

behaviour("PartingGifts")

function PartingGifts:Start()
    self.chance = self.script.mutator:GetConfigurationRange("chance") / 100
    GameEvents.onActorDied:AddListener(self, "Leave")
end

function PartingGifts:Leave(actor, killer, isSilentKill)
    if isSilentKill or actor.isInWater or Random.value > self.chance then return end
    local grenade = SceneObject.Instantiate(self.targets.grenade)
    grenade.transform.position = actor.position + Vector3(0, 0.6, 0)
end
