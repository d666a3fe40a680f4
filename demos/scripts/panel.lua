-- A panel with a button and a slider: the slider turns a box, the button stops it.

behaviour("Panel")

function Panel:Start()
    self.box = SceneObject.CreatePrimitive(PrimitiveType.Cube).transform
    self.box.position = Vector3(0, 1, 4)
    self.speed = 90

    local canvas = SceneObject("Panel", {Canvas}).transform
    local frame = self:Widget("Frame", canvas, 0, 110, 360, 170, Image)
    frame:GetComponent(Image).color = Color(0.06, 0.08, 0.11, 0.95)
    self.label = self:Widget("Speed", frame.transform, 0, 50, 320, 30, Text):GetComponent(Text)
    self.label.fontSize = 20

    local track = self:Widget("Track", frame.transform, 0, 10, 300, 8, Image, Slider)
    track:GetComponent(Image).color = Color(0.2, 0.27, 0.33)
    local knob = self:Widget("Knob", track.transform, 0, 0, 22, 22, Image)
    local slider = track:GetComponent(Slider)
    slider.image = knob:GetComponent(Image)
    slider.handleRect = knob:GetComponent(RectTransform)
    slider.maxValue = 360
    slider.value = self.speed
    slider.onValueChanged:AddListener(self, "Turn")

    local button = self:Widget("Stop", frame.transform, 0, -45, 140, 44, Image, Button)
    button:GetComponent(Button).image = button:GetComponent(Image)
    button:GetComponent(Button).onClick:AddListener(self, "Stop")
    local word = self:Widget("Word", button.transform, 50, 0, 140, 30, Text):GetComponent(Text)
    word.text, word.color = "Stop", Color.black
    self.slider = slider
    self:Turn(self.speed)
end

function Panel:Widget(name, parent, x, y, width, height, ...)
    local widget = SceneObject(name, {RectTransform, ...})
    widget.transform:SetParent(parent, false)
    local place = widget:GetComponent(RectTransform)
    place.anchoredPosition, place.sizeDelta = Vector2(x, y), Vector2(width, height)
    return widget
end

function Panel:Turn(speed)
    self.speed = speed
    self.label.text = "Degrees in a second: " .. Mathf.RoundToInt(speed)
end

function Panel:Stop() self.slider.value = 0 end

function Panel:Update() self.box:Rotate(0, self.speed * Time.deltaTime, 0) end
