namespace Game;

/// <summary>A spawn point with a flag, which both sides can capture.</summary>
[Proxy("CapturePoint")]
public static class CapturePointProxy
{
    extension(CapturePoint self)
    {
        /// <summary>
        /// Metres round the flag within which soldiers count; captureFloor and captureCeiling say how far below and above it.
        /// </summary>
        public float captureRange { get => self.captureRange; set => self.captureRange = value; }
        public float captureFloor { get => self.captureFloor; set => self.captureFloor = value; }
        public float captureCeiling { get => self.captureCeiling; set => self.captureCeiling = value; }
        /// <summary>How fast the point changes hands.</summary>
        public float captureRate { get => self.captureRate; set => self.captureRate = value; }
        public Renderer? flagRenderer => self.flagRenderer;
    }
}
