-- Hardly any gravity.

behaviour("Moon")

function Moon:Start()
    Physics.gravity = Vector3(0, -self.script.mutator:GetConfigurationRange("gravity"), 0)
    self.script:AddDebugValueMonitor("Height", "height")
end

-- Who sinks for long loses his balance. Here every jump takes long, and he lands on his feet all the same.
function Moon:Update()
    local me = Player.actor
    if me and not me.isDead and not Player.actorIsGrounded and me.velocity.y > -8 then me.balance = me.maxBalance end
end

-- Only who tests the mod reads it.
function Moon:Height()
    return math.floor(Player.actor.position.y)
end
