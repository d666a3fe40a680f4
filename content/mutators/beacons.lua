-- A beam of light stands over each flag, in the colour of those who hold it.

behaviour("Beacons")

function Beacons:Start()
    self.height = self.script.mutator:GetConfigurationRange("height")
    self.width = ({1, 3, 6})[self.script.mutator:GetConfigurationDropdown("width") + 1]
    self.beams = {}
    for _, point in ipairs(ActorManager.capturePoints) do
        local beam = SceneObject("Beacon", {LineRenderer}):GetComponent(LineRenderer)
        beam.positionCount = 2
        beam:SetPosition(0, point.transform.position)
        beam:SetPosition(1, point.transform.position + Vector3(0, self.height, 0))
        beam.startWidth, beam.endWidth = self.width, self.width / 2
        self.beams[point] = beam
        self:Colour(point, point.owner)
    end
    GameEvents.onCapturePointCaptured:AddListener(self, "Colour")
    GameEvents.onCapturePointNeutralized:AddListener(self, "Fade")
end

function Beacons:Colour(point, owner)
    local beam, colour = self.beams[point], ColorScheme.GetTeamColorBrighter(owner)
    beam.startColor = colour
    beam.endColor = Color(colour.r, colour.g, colour.b, 0.2)
end

function Beacons:Fade(point)
    self:Colour(point, Team.Neutral)
end
