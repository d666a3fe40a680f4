/*
 * Gives scripts a Light under the member names that they expect. Colour, strength, reach, angle,
 * layers and shadow strength act on the light itself, while the other settable members only
 * remember their value in KeptValues and change nothing that is drawn.
 */
namespace Game;

[Proxy("Light")]
public static class LightProxy
{
    extension(Light self)
    {
        public Color color { get => self.Color; set => self.Color = value; }
        public float intensity { get => self.Intensity; set => self.Intensity = value; }
        /// <summary>Metres that the light reaches.</summary>
        public float range { get => self.Range; set => self.Range = value; }
        public float spotAngle { get => self.SpotAngle; set => self.SpotAngle = value; }
        public int cullingMask { get => self.CullingMask; set => self.CullingMask = value; }
        public float shadowStrength { get => self.ShadowStrength; set => self.ShadowStrength = value; }

        // Scripts may set these, but this renderer has no use for them.
        public bool alreadyLightmapped { get => self.Kept(false); set => self.Keep(value); }
        public float bounceIntensity { get => self.Kept(1f); set => self.Keep(value); }
        // Reads as 6570 until a script assigns something else.
        public float colorTemperature { get => self.Kept(6570f); set => self.Keep(value); }
        // The type is written out because null alone does not tell the compiler which type to
        // keep. An assigned null is stored like any other value.
        public Texture? cookie { get => self.Kept<Texture?>(null); set => self.Keep(value); }
        public float cookieSize { get => self.Kept(10f); set => self.Keep(value); }
        public float shadowBias { get => self.Kept(0.05f); set => self.Keep(value); }
        public float shadowNearPlane { get => self.Kept(0.2f); set => self.Keep(value); }
        public float shadowNormalBias { get => self.Kept(0.4f); set => self.Keep(value); }
        public int shadowCustomResolution { get => self.Kept(-1); set => self.Keep(value); }
        // No command buffers are kept for a light, so the count stays 0 and removing them has
        // nothing to do.
        public int commandBufferCount => 0;
        public void RemoveAllCommandBuffers() { }
    }

    [Constructor] public static Light New() => new();
}
