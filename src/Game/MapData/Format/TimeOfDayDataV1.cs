namespace Game;

/// <summary>Sun, moon and air by day and by night.</summary>
public sealed class TimeOfDayDataV1
{
    public ColorDataV1 sunlight = new(), moonlight = new();
    public float sunlightPitch, sunlightDirection, moonlightPitch, moonlightDirection;
    public ColorDataV1 daySkyLight = new(), dayEquatorLight = new(), dayGroundLight = new(), dayFogLight = new();
    public float dayFogDensity;
    public ColorDataV1 nightSkyLight = new(), nightEquatorLight = new(), nightGroundLight = new(), nightFogLight = new();
    public float nightFogDensity;
    public int serializedVersion;
}
