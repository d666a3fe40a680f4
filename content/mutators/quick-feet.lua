-- Everybody runs faster, and who likes may hear it from the screen.

behaviour("QuickFeet")

function QuickFeet:Start()
    local mutator = self.script.mutator
    self.factor = mutator:GetConfigurationRange("factor")
    self.onlyPlayer = mutator:GetConfigurationBool("onlyPlayer")
    GameEvents.onActorSpawn:AddListener(self, "Hurry")
    for _, actor in ipairs(ActorManager.actors) do self:Hurry(actor) end
    local greeting = mutator:GetConfigurationString("greeting")
    if greeting ~= "" then Overlay.ShowMessage(greeting) end
end

function QuickFeet:Hurry(actor)
    if actor.isPlayer or not self.onlyPlayer then actor.speedMultiplier = self.factor end
end
