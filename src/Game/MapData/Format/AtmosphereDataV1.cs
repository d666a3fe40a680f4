namespace Game;

/// <summary>The colours of the picture and of the sky.</summary>
public sealed class AtmosphereDataV1
{
    public int colorGradingPreset;
    public int serializedVersion;
    public SkyParameters day = new(), night = new();

    /// <summary>What the sky's material is told.</summary>
    public sealed class SkyParameters
    {
        public float exposure, thickness, sunSize;
        public ColorDataV1 tint = new(), ground = new();
    }
}
