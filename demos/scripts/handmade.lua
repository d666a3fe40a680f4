-- Things that no file holds: a banner that bends, a crate with a badge, a rope with a pattern, a sign, a round picture.

behaviour("Handmade")

function Handmade:Start()
    self.data = self.sceneObject:GetComponent(DataContainer)
    self:HangBanner()
    self:PaintCrate()
    self:StretchRope()
    self:CutBadge()
    SceneObject("Sign", {RichText}):GetComponent(RichText).text = "made by a <color=yellow>script</color>"
    SceneObject.Find("Sign").transform.position = Vector3(0, 2.9, 4)
end

-- Two bones, one at each end; the cloth follows both.
function Handmade:HangBanner()
    local rows = 12
    local points, places, corners = {}, {}, {}
    for row = 0, rows do
        for side = 0, 1 do
            points[#points + 1] = Vector3(side * 0.8 - 0.4, -row / rows * 2, 0)
            places[#places + 1] = Vector2(side, 1 - row / rows)
        end
        if row < rows then
            local i = row * 2
            for _, corner in ipairs({0, 1, 3, 0, 3, 2}) do corners[#corners + 1] = i + corner end
        end
    end
    local mesh = Mesh()
    mesh.vertices, mesh.uv, mesh.triangles = points, places, corners
    mesh:RecalculateNormals()

    local banner = SceneObject("Banner", {SkinnedMeshRenderer})
    local top, bottom = SceneObject("Top").transform, SceneObject("Bottom").transform
    bottom.position = Vector3(0, -2, 0)
    mesh.bindposes = {top.worldToLocalMatrix, bottom.worldToLocalMatrix}
    local body = banner:GetComponent(SkinnedMeshRenderer)
    body.sharedMesh, body.bones = mesh, {top, bottom}
    local cloth = Material(nil)
    cloth.color = Color(0.75, 0.15, 0.1)
    cloth:EnableKeyword("TWOSIDED")
    body.material = cloth
    top:SetPositionAndRotation(Vector3(-2, 2.6, 4), Quaternion.identity)
    self.bottom = bottom
end

-- The second picture lies on one side only, by places of its own.
function Handmade:PaintCrate()
    local crate = SceneObject.CreatePrimitive(PrimitiveType.Cube)
    crate.transform:SetPositionAndRotation(Vector3(0, 1, 4), Quaternion.Euler(0, 30, 0))
    local mesh = Mesh()
    local box = crate:GetComponent(MeshRenderer)
    box.material.color = Color(0.2, 0.3, 0.25)
    local half = 0.51
    mesh.vertices = {Vector3(-half, -half, -half), Vector3(-half, half, -half), Vector3(half, half, -half), Vector3(half, -half, -half)}
    mesh.triangles = {0, 1, 2, 0, 2, 3}
    mesh.uv2 = {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)}
    mesh:RecalculateNormals()
    local material = Material(box.material)
    material:SetTexture("_DetailTex", self.data:GetTexture("badge"))
    local badge = SceneObject("Badge", {MeshRenderer})
    badge.transform:SetParent(crate.transform, false)
    badge:GetComponent(MeshRenderer).additionalVertexStreams = mesh
    badge:GetComponent(MeshRenderer).material = material
end

function Handmade:StretchRope()
    local rope = SceneObject("Rope", {LineRenderer}):GetComponent(LineRenderer)
    rope:SetPositions({Vector3(1.2, 2.5, 4), Vector3(2, 2, 4), Vector3(2.8, 2.5, 4)})
    rope.startWidth, rope.endWidth = 0.2, 0.2
    rope.material.mainTexture = self.data:GetTexture("pattern")
    rope.material.mainTextureScale = Vector2(6, 1)
end

-- A picture cut to six corners, which a material tints.
function Handmade:CutBadge()
    local canvas = SceneObject("Screen", {Canvas}).transform
    local badge = SceneObject("Round", {RectTransform, Image})
    badge.transform:SetParent(canvas, false)
    local place, image = badge:GetComponent(RectTransform), badge:GetComponent(Image)
    place.anchoredPosition, place.sizeDelta = Vector2(230, -80), Vector2(150, 150)
    local sprite = self.data:GetSprite("map")
    local middle = Vector2(sprite.texture.width, sprite.texture.height) / 2
    local corners, triangles = {}, {}
    for i = 0, 5 do
        corners[i + 1] = Vector2((math.sin(i * math.pi / 3) + 1) * middle.x, (math.cos(i * math.pi / 3) + 1) * middle.y)
        if i > 1 then
            for _, corner in ipairs({0, i - 1, i}) do triangles[#triangles + 1] = corner end
        end
    end
    sprite:OverrideGeometry(corners, triangles)
    image.sprite = sprite
    image.material.color = Color(1, 0.8, 0.5)
end

function Handmade:Update()
    self.bottom:SetPositionAndRotation(Vector3(-2 + math.sin(Time.time * 2) * 0.7, 0.8, 4), Quaternion.Euler(0, 0, 30))
end
