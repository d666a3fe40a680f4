namespace Game;

/// <summary>
/// Takes the picture of the level from above that all maps show. It doesn't move during a match, so that positions in the world always match the
/// same positions in the picture.
/// </summary>
public class MinimapCamera : Component
{
    public const int RESOLUTION = 1024, RESOLUTION_EXTRA = 2048;
    private const float WHOLE_FOREST = 999999;

    public static MinimapCamera? instance;

    public Camera camera = null!;
    public RenderTexture minimapRenderTexture = null!;
    private Matrix4x4 toPicture;
    private int reckonedIn = -1;

    protected override void OnCreated()
    {
        instance = this;
        Prepare();
    }

    private protected void Prepare()
    {
        camera = GetInChildren<Camera>(includeInactive: true)!;
        var size = GameManager.UI_SCALE > 1.1f ? RESOLUTION_EXTRA : RESOLUTION;
        minimapRenderTexture = new RenderTexture(size, size) { Name = "minimap" };
        camera.Target = minimapRenderTexture;
        camera.Enabled = false;
    }

    public static void Render()
    {
        if (instance)
            instance.Draw();
    }

    /// <summary>Draws the picture, without fog, which would hide everything from this height, and with all trees, however far away.</summary>
    public void Draw()
    {
        var (fog, terrains) = (RenderSettings.Fog, Terrain.Active);
        var before = new (float Billboards, float CrossFade, float Trees)[terrains.Count];
        for (var i = 0; i < before.Length; i++)
        {
            before[i] = (terrains[i].TreeBillboardDistance, terrains[i].TreeCrossFadeLength, terrains[i].TreeDistance);
            (terrains[i].TreeBillboardDistance, terrains[i].TreeCrossFadeLength, terrains[i].TreeDistance) = (0, 0, WHOLE_FOREST);
        }
        RenderSettings.Fog = false;
        camera.Render();
        minimapRenderTexture.MakeSmallCopies();
        RenderSettings.Fog = fog;
        for (var i = 0; i < before.Length; i++)
            (terrains[i].TreeBillboardDistance, terrains[i].TreeCrossFadeLength, terrains[i].TreeDistance) = before[i];
        camera.Enabled = false;
    }

    public static RenderTexture? GetTexture() => instance ? instance.minimapRenderTexture : null;

    /// <summary>
    /// Converts a position in the world to one on the map, from 0 to 1 across it; the third number is the distance from the camera. Objects in the
    /// air are treated as if they were on the ground below, because perspective would move them far to the side.
    /// </summary>
    public static Vector3 WorldToNormalizedPosition(Vector3 worldPosition)
    {
        if (!instance)
            return default;
        if (Terrain.Active is [var land, ..])
            worldPosition.Y = MathF.Min(worldPosition.Y, MathF.Max(land.HeightAt(worldPosition), WaterLevel.GetHeight()));
        var seen = Vector4.Transform(worldPosition, instance.ToPicture);
        return new Vector3(seen.X / seen.W * 0.5f + 0.5f, seen.Y / seen.W * 0.5f + 0.5f, seen.W);
    }

    /// <summary>The matrix from the world to the map. It is computed only once in each frame, since hundreds of markers need it.</summary>
    private Matrix4x4 ToPicture
    {
        get
        {
            if (reckonedIn != Clock.Frame)
                (reckonedIn, toPicture) = (Clock.Frame, camera.ToCamera * camera.Projection);
            return toPicture;
        }
    }

    /// <summary>Converts a position in the world to one on the minimap, in pixels of the window (x and y).</summary>
    public static Vector3 WorldToMinimapScreenPosition(Vector3 worldPosition)
    {
        if (!MinimapUi.instance || !MinimapUi.instance.minimap)
            return default;
        var map = MinimapUi.instance.minimap.RectTransform;
        var (corner, size) = (map.Transform.Position, map.Size * map.Transform.Scale.X);
        var place = WorldToNormalizedPosition(worldPosition);
        return new Vector3(corner.X + size.X * place.X, corner.Y + size.Y * place.Y, 0);
    }
}
