namespace Game;

/// <summary>A map of the land on the wall of the command room, with a pin for each place in the colour of whoever holds it.</summary>
public sealed class WallMap : Component
{
    public SceneObject pinPrefab = null!;
    /// <summary>Metres on the paper for one metre on the table.</summary>
    public float size = 0.65f;
    public Color blue = Color.White, red = Color.White, nobody = Color.White;
    private ModelRenderer[] pins = [];

    protected override void OnStarted() => pins = [.. CampaignBase.instance.levels.Select(MakePin)];

    private ModelRenderer MakePin(LevelClickable level)
    {
        var pin = pinPrefab.Copy(Object);
        pin.Transform.LocalPosition = new Vector3(level.Transform.LocalPosition.X * size, level.Transform.LocalPosition.Z * size, 0);
        return pin.GetInChildren<ModelRenderer>()!;
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < pins.Length; i++)
            if (CampaignBase.instance.levels[i].owner switch { 0 => blue, 1 => red, _ => nobody } is var color && pins[i].Tint != color)
                pins[i].Tint = color;
    }
}
