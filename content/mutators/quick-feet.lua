-- Everybody runs faster, and who likes may hear it from the screen.

behaviour("QuickFeet")

function QuickFeet:Start()
    local mutator = self.script.mutator
    self.factor = mutator:GetConfigurationRange("factor")
    self.onlyPlayer = mutator:GetConfigurationBool("onlyPlayer")
    GameEvents.onActorSpawn:AddListener(self, "Hurry")
    for _, actor in ipairs(ActorManager.actors) do self:Hurry(actor) end
    self.greeting = mutator:GetConfigurationString("greeting")
    if self.greeting ~= "" then self.script:StartCoroutine("Greet") end
end

-- Not before the page of weapons is gone, and the mode has said where to go.
function QuickFeet:Greet()
    while Player.actor.isDead and not Player.isSpectator do coroutine.yield(WaitForSeconds(0.5)) end
    coroutine.yield(WaitForSeconds(5))
    Overlay.ShowMessage(self.greeting)
end

function QuickFeet:Hurry(actor)
    if actor.isPlayer or not self.onlyPlayer then actor.speedMultiplier = self.factor end
end
