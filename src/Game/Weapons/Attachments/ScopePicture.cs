namespace Game;

/// <summary>A lens on a weapon: while the player looks through it, it shows a magnified view from the camera beside it.</summary>
public sealed class ScopePicture : Component
{
    private const int SIDE = 512, CORNERS = 32;
    private const float HAIR = 0.012f;

    /// <summary>Metres from the middle of the lens to its edge.</summary>
    public float radius = 0.012f;
    private Weapon? weapon;
    private Camera? camera;
    private ModelRenderer? lens;

    protected override void OnCreated()
    {
        (weapon, camera) = (GetInParents<Weapon>(includeInactive: true), Get<Camera>());
        if (camera)
            camera.Enabled = false;
    }

    protected override void OnLateFrame()
    {
        var isUsed = camera && weapon && weapon.aiming && weapon.UserIsPlayer();
        if (isUsed && !lens)
            Polish();
        if (isUsed)
            Enlarge(PlayerFpParent.instance!.ShareOfUsualView);
        if (camera)
            camera.Enabled = isUsed;
        if (lens)
            lens.Object.SetActive(isUsed);
    }

    /// <summary>Creates the lens when the player first takes aim: a scope through which nobody looks needs none.</summary>
    private void Polish()
    {
        camera!.Target = new RenderTexture(SIDE, SIDE);
        lens = Show(Disc(), new Material { Shader = "tinted", RenderQueue = Material.Opaque, MainTexture = camera.Target, Color = new Color(0.9f, 0.9f, 0.9f) });
        // Hairs so thin have no sides that light could fall on.
        foreach (var across in (ReadOnlySpan<Vector3>)[Vector3.UnitX, Vector3.UnitY])
            Show(Shapes.Box, new Material { Shader = "tinted", RenderQueue = Material.Opaque, Color = Color.Black }).Transform.LocalScale = across * 2 * radius + new Vector3(radius * HAIR);

        ModelRenderer Show(Mesh mesh, Material material) => new SceneObject("lens", lens ? lens.Object : Object) { Layer = Object.Layer }
            .Add(new ModelRenderer { Mesh = mesh, SharedMaterials = [material], Shadows = ShadowMode.Off });
    }

    /// <summary>Enlarges the view in the lens: only this share of the camera's picture is shown, from its middle.</summary>
    private void Enlarge(float share) => lens!.SharedMaterials[0]!.SetTiling("_MainTex", new Vector4(share, share, (1 - share) / 2, (1 - share) / 2));

    private Mesh Disc()
    {
        var mesh = new Mesh { Name = "lens", Positions = new Vector3[CORNERS], Uvs = new Vector2[CORNERS], Triangles = new int[(CORNERS - 2) * 3] };
        for (var i = 0; i < CORNERS; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / CORNERS);
            (mesh.Positions[i], mesh.Uvs[i]) = (new Vector3(sin, cos, 0) * radius, new Vector2(sin + 1, cos + 1) / 2);
        }
        for (var i = 0; i + 2 < CORNERS; i++)
            (mesh.Triangles[i * 3], mesh.Triangles[i * 3 + 1], mesh.Triangles[i * 3 + 2]) = (0, i + 1, i + 2);
        mesh.Changed();
        return mesh;
    }
}
