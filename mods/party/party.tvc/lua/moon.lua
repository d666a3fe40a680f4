-- Hardly any gravity.

behaviour("Moon")

function Moon:Start()
    Physics.gravity = Vector3(0, -self.script.mutator:GetConfigurationRange("gravity"), 0)
    self.script:AddDebugValueMonitor("Height", "height")
end

-- Only who tests the mod reads it.
function Moon:Height()
    return math.floor(Player.actor.position.y)
end
