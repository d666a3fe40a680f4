-- Hardly any gravity.

behaviour("Moon")

function Moon:Start()
    Physics.gravity = Vector3(0, -self.script.mutator:GetConfigurationRange("gravity"), 0)
end
