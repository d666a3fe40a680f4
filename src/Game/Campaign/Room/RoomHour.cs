namespace Game;

/// <summary>The colours and lights of the command room, and of the land outside its window, in one phase of the day.</summary>
public struct RoomHour
{
    public Color sky, sides, ground, haze, skyTint, window;
    public float hazeDensity, exposure, windowLight, tableLight, fires;

    public static RoomHour Mix(in RoomHour a, in RoomHour b, float t) => new()
    {
        sky = Color.Lerp(a.sky, b.sky, t), sides = Color.Lerp(a.sides, b.sides, t), ground = Color.Lerp(a.ground, b.ground, t),
        haze = Color.Lerp(a.haze, b.haze, t), skyTint = Color.Lerp(a.skyTint, b.skyTint, t), window = Color.Lerp(a.window, b.window, t),
        hazeDensity = Maths.Lerp(a.hazeDensity, b.hazeDensity, t), exposure = Maths.Lerp(a.exposure, b.exposure, t),
        windowLight = Maths.Lerp(a.windowLight, b.windowLight, t), tableLight = Maths.Lerp(a.tableLight, b.tableLight, t), fires = Maths.Lerp(a.fires, b.fires, t),
    };
}
