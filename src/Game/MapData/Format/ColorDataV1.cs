namespace Game;

/// <summary>A colour as it is saved in map files. Values outside of 0 to 1 are kept, and only limited where the colour is used.</summary>
public sealed class ColorDataV1
{
    public float r, g, b, a;

    public ColorDataV1() { }

    public ColorDataV1(Color color) => (r, g, b, a) = (color.R, color.G, color.B, color.A);

    public Color ToColor() => new(Math.Clamp(r, 0, 1), Math.Clamp(g, 0, 1), Math.Clamp(b, 0, 1), Math.Clamp(a, 0, 1));
}
