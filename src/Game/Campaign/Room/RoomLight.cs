namespace Game;

/// <summary>Shows the campaign's time of day in the command room: the light in the room and outside its window changes with each turn.</summary>
public sealed class RoomLight : Component
{
    private const float CHANGE_TIME = 2.5f;

    /// <summary>How the room looks in each phase of the day, in the campaign's order.</summary>
    public RoomHour[] hours = [];
    public Light table = null!, window = null!;
    public Light[] fires = [];
    private float[] fireIntensities = [];
    private RoomHour from, now;
    private int hour = -1;
    private float passed = 1;

    protected override void OnCreated() => fireIntensities = [.. fires.Select(fire => fire.Intensity)];

    protected override void OnFrame()
    {
        var next = Math.Max(CampaignBase.cachedState?.turnNumber ?? 0, 0) % hours.Length;
        if (next != hour)
        {
            (from, passed) = (now, hour < 0 ? 1 : 0);
            hour = next;
            Show(hour, passed);
        }
        else if (passed < 1)
        {
            Show(hour, passed = MathF.Min(passed + Clock.FrameTime / CHANGE_TIME, 1));
        }
        for (var i = 0; i < fires.Length; i++)
            fires[i].Intensity = fireIntensities[i] * now.fires * (0.7f + 0.6f * Noise.At(Clock.Time * 3, i * 7.3f));
    }

    private void Show(int goal, float t)
    {
        now = RoomHour.Mix(from, hours[goal], t);
        (RenderSettings.AmbientSky, RenderSettings.AmbientEquator, RenderSettings.AmbientGround) = (now.sky, now.sides, now.ground);
        // The haze lies on the hills, not in the room.
        (RenderSettings.FogColor, RenderSettings.FogDensity, RenderSettings.FogStart, RenderSettings.FogFalloff) = (now.haze, now.hazeDensity, 7, 0.00001f);
        RenderSettings.Sky.SetFloat("_Exposure", now.exposure);
        RenderSettings.Sky.SetFloat("_AtmosphereThickness", 0.6f);
        RenderSettings.Sky.SetColor("_SkyTint", now.skyTint);
        (window.Color, window.Intensity, table.Intensity) = (now.window, now.windowLight, now.tableLight);
    }
}
