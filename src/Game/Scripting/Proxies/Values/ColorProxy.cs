namespace Game;

/// <summary>A colour: red, green, blue and opacity, each 0 to 1. <c>Color()</c> is fully transparent.</summary>
[Proxy("Color", isMaths: true)]
public static class ColorProxy
{
    extension(ref Color self)
    {
        public float r { get => self.R; set => self.R = value; }
        public float g { get => self.G; set => self.G = value; }
        public float b { get => self.B; set => self.B = value; }
        public float a { get => self.A; set => self.A = value; }
        /// <summary>The same colour, converted from linear light to the gamma values that a screen is given.</summary>
        public Color gamma => new(ColorCurves.ToGamma(self.R), ColorCurves.ToGamma(self.G), ColorCurves.ToGamma(self.B), self.A);
        /// <summary>The same colour, converted from the gamma values that a screen is given to linear light.</summary>
        public Color linear => new(ColorCurves.ToLinear(self.R), ColorCurves.ToLinear(self.G), ColorCurves.ToLinear(self.B), self.A);
        /// <summary>How bright the colour looks.</summary>
        public float grayscale => 0.299f * self.R + 0.587f * self.G + 0.114f * self.B;
        public float maxColorComponent => MathF.Max(self.R, MathF.Max(self.G, self.B));
        [Name("GetHashCode")] public int Hash() => VectorRules.Hash(self.ToVector());
        /// <summary>The colour as text. The format "F2" gives two decimals.</summary>
        [Name("ToString")] public string Text(string? format = null) => "RGBA" + VectorRules.Text(format, "F3", self.R, self.G, self.B, self.A);
    }

    public static Color black => new(0, 0, 0);
    public static Color blue => new(0, 0, 1);
    public static Color clear => default;
    public static Color cyan => new(0, 1, 1);
    public static Color gray => new(0.5f, 0.5f, 0.5f);
    public static Color grey => gray;
    public static Color green => new(0, 1, 0);
    public static Color magenta => new(1, 0, 1);
    public static Color red => new(1, 0, 0);
    public static Color white => new(1, 1, 1);
    /// <summary>A warm yellow.</summary>
    public static Color yellow => new(1, 0.92156863f, 0.015686275f);

    [Constructor] public static Color New() => default;
    [Constructor] public static Color New(float r, float g, float b, float a = 1) => new(r, g, b, a);

    /// <summary>Makes a colour from its hue, saturation and value, each 0 to 1. If hdr is false, no component exceeds 1.</summary>
    public static Color HSVToRGB(float H, float S, float V, bool hdr = true)
    {
        var sector = H * 6;
        var made = new Color(Channel(5), Channel(3), Channel(1));
        return hdr ? made : new Color(Math.Clamp(made.R, 0, 1), Math.Clamp(made.G, 0, 1), Math.Clamp(made.B, 0, 1));

        float Channel(float offset)
        {
            var k = (offset + sector) % 6;
            return V - V * S * Math.Clamp(MathF.Min(k, 4 - k), 0, 1);
        }
    }

    /// <summary>Returns nil, and after it the hue, saturation and value of a colour.</summary>
    public static (object?, float, float, float) RGBToHSV(Color rgbColor, float? H = null, float? S = null, float? V = null)
    {
        var (r, g, b) = (rgbColor.R, rgbColor.G, rgbColor.B);
        var most = MathF.Max(r, MathF.Max(g, b));
        var span = most - MathF.Min(r, MathF.Min(g, b));
        if (most == 0 || span == 0)
            return (null, 0, 0, most);
        var hue = (most == r ? (g - b) / span : most == g ? 2 + (b - r) / span : 4 + (r - g) / span) / 6;
        return (null, hue < 0 ? hue + 1 : hue, span / most, most);
    }

    public static Color Lerp(Color a, Color b, float t) => LerpUnclamped(a, b, Math.Clamp(t, 0, 1));
    public static Color LerpUnclamped(Color a, Color b, float t) => Of(VectorRules.Lerp(a.ToVector(), b.ToVector(), t));

    [Name("__add")] public static Color Add(Color a, Color b) => Of(a.ToVector() + b.ToVector());
    [Name("__sub")] public static Color Subtract(Color a, Color b) => Of(a.ToVector() - b.ToVector());
    [Name("__mul")] public static Color Multiply(Color a, Color b) => a * b;
    [Name("__mul")] public static Color Multiply(Color a, float b) => Of(a.ToVector() * b);
    [Name("__mul")] public static Color Multiply(float b, Color a) => Of(a.ToVector() * b);
    [Name("__div")] public static Color Divide(Color a, float b) => Of(a.ToVector() / b);
    [Name("__eq")] public static bool AreSame(Color lhs, Color rhs) => VectorRules.AreSame(lhs.ToVector(), rhs.ToVector());

    private static Color Of(Vector4 v) => new(v.X, v.Y, v.Z, v.W);
}
