using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Cockpits.Fittings;

namespace Forge.Cockpits;

/// <summary>What pilots have around them: three dials below a hood, a stick at the right, a throttle at the left, and thin posts.</summary>
public static class Flying
{
    public static IEnumerable<Piece> All => [AttackHelicopter(), TransportHelicopter(), Fighter(), Bomber()];

    private static Solid Hood(float width, float top, float z) => new(
        Loft([[new(-width / 2, top - 0.03f, z), new(-width * 0.44f, top, z + 0.01f), new(width * 0.44f, top, z + 0.01f), new(width / 2, top - 0.03f, z), new(width / 2, top - 0.06f, z), new(-width / 2, top - 0.06f, z)],
            [new(-width * 0.46f, top - 0.04f, z + 0.2f), new(-width * 0.40f, top - 0.015f, z + 0.2f), new(width * 0.40f, top - 0.015f, z + 0.2f), new(width * 0.46f, top - 0.04f, z + 0.2f), new(width * 0.46f, top - 0.08f, z + 0.2f), new(-width * 0.46f, top - 0.08f, z + 0.2f)]], Palette.Coal).Paint(Palette.Slate, face => face.Normal.Y > 0.5f),
        Box(width - 0.03f, 0.26f, 0.03f, Palette.Gray, 0.006f).Turn(12, 0, 0).Move(0, top - 0.17f, z + 0.045f));

    private static Piece[] Controls(float y) => [Stick("stick", "right", 0.205f, y - 0.2f, 0.42f, 0.2f), Stick("throttle", "left", -0.285f, y - 0.16f, 0.44f, 0.16f)];

    private static IEnumerable<Piece> Dials(float y, float z) =>
        [Dial("speed-dial", 0.044f, -0.15f, y, z), Screen("altitude-dial", 0.125f, 0.075f, 0, y, z), Dial("climb-dial", 0.044f, 0.15f, y, z), Lamp("flares-lamp", Palette.Orange, 0.222f, y + 0.035f, z)];

    /// <summary>Two sills that meet far ahead; the nose below them is dark.</summary>
    private static Piece AttackHelicopter()
    {
        Vector3 tip = new(0, -0.275f, 1.38f);
        Vector3[] sill = [tip, new(0.20f, -0.272f, 1.22f), new(0.42f, -0.262f, 0.88f), new(0.56f, -0.25f, 0.46f), new(0.60f, -0.25f, -0.3f)];
        var nose = new Solid();
        for (var i = 0; i + 1 < sill.Length; i++)
            nose.Add(Deck(sill[i], sill[i + 1], i < 2 ? 0 : 0.42f));
        var body = new Solid(Hood(0.78f, -0.212f, 0.60f), nose.WithMirror(), Pipe(sill, _ => 0.03f, Palette.Coal, 6).WithMirror(),
            Pipe([new(0.555f, -0.25f, 0.50f), new(0.545f, 0.10f, 0.48f), new(0.47f, 0.42f, 0.38f), new(0.30f, 0.56f, 0.28f)], _ => 0.034f, Palette.Coal, 6).WithMirror());
        return new Piece("cockpit-helicopter-attack", body).Shade(0.4f, 0.5f).With(Dials(-0.302f, 0.585f)).With(Controls(-0.235f)).With(Lamp("hover-lamp", Palette.Green, -0.222f, -0.267f, 0.585f));

        // The deck reaches from the sill inwards and down to the floor.
        static Solid Deck(Vector3 a, Vector3 b, float inside) => Loft([[a, b, b with { X = MathF.Min(b.X, inside), Y = b.Y - 0.06f }, a with { X = MathF.Min(a.X, inside), Y = a.Y - 0.06f }],
            [a - 0.3f * Vector3.UnitY, b - 0.3f * Vector3.UnitY, b with { X = MathF.Min(b.X, inside), Y = b.Y - 0.4f }, a with { X = MathF.Min(a.X, inside), Y = a.Y - 0.4f }]], Palette.Slate);
    }

    /// <summary>Two men share a wide pane. Beside the board each of them sees the ground before his feet.</summary>
    private static Piece TransportHelicopter()
    {
        const float middle = 0.42f;
        var body = new Solid(Hood(1.42f, -0.225f, 0.62f).Move(middle, 0, 0), Box(0.20f, 0.05f, 0.34f, Palette.Gray, 0.01f).Turn(12, 0, 0).Move(middle, -0.42f, 0.44f),
            // Before the other man lie a list of what to do, a row of switches and a bar to hold.
            Box(0.11f, 0.14f, 0.004f, Palette.Bone).Turn(12, 0, 0).Move(0.62f, -0.335f, 0.645f), new Solid(Enumerable.Range(0, 5).Select(i => Box(0.012f, 0.028f, 0.016f, i == 3 ? Palette.Red : Palette.Black, 0.003f).Turn(12, 0, 0).Move(0.76f + i * 0.036f, -0.30f, 0.645f))),
            Pipe([new(0.74f, -0.36f, 0.64f), new(0.75f, -0.36f, 0.59f), new(0.95f, -0.36f, 0.59f), new(0.96f, -0.36f, 0.64f)], _ => 0.018f, Palette.Steel, 5));
        return new Piece("cockpit-helicopter-transport", body).Shade(0.4f, 0.5f).With(Dials(-0.312f, 0.605f)).With(Controls(-0.245f)).With(Lamp("hover-lamp", Palette.Green, -0.222f, -0.277f, 0.605f));
    }

    /// <summary>A narrow cockpit with a bow of steel over the pilot's head.</summary>
    private static Piece Fighter()
    {
        var body = new Solid(Hood(0.62f, -0.232f, 0.60f), Box(0.16f, 0.10f, 1.4f, Palette.Slate, 0.02f).Turn(8, 0, 0).Move(0.47f, -0.42f, 0.1f).WithMirror(),
            Pipe([new(0.44f, -0.40f, 0.66f), new(0.43f, -0.12f, 0.62f), new(0.38f, 0.22f, 0.50f), new(0.22f, 0.46f, 0.40f), new(0, 0.52f, 0.37f)], _ => 0.021f, Palette.Coal, 6).WithMirror());
        return new Piece("cockpit-plane-attack", body).Shade(0.4f, 0.5f).With(Dials(-0.318f, 0.585f)).With(Controls(-0.25f)).With(Lamp("gear-lamp", Palette.Green, -0.222f, -0.283f, 0.585f), Lamp("brake-lamp", Palette.RedLight, -0.222f, -0.315f, 0.585f));
    }

    /// <summary>Glass on all sides between many posts, and a wheel instead of a stick.</summary>
    private static Piece Bomber()
    {
        var body = new Solid(Hood(0.84f, -0.24f, 0.64f));
        foreach (var (x, z) in new[] { (0.24f, 0.92f), (0.64f, 0.62f) })
            body.Add(Pipe([new(x, -0.34f, z), new(x * 0.96f, 0.05f, z - 0.03f), new(x * 0.78f, 0.40f, z - 0.17f), new(x * 0.5f, 0.64f, z - 0.36f)], _ => 0.028f, Palette.KhakiDark, 6).WithMirror());
        body.Add(Pipe([new(0, -0.30f, 0.98f), new(0.24f, -0.30f, 0.92f), new(0.64f, -0.30f, 0.62f), new(0.72f, -0.30f, -0.2f)], _ => 0.03f, Palette.KhakiDark, 6).WithMirror());
        var yoke = new Solid(Pipe([new(0.13f, 0.085f, -0.01f), new(0.155f, 0.07f, 0), new(0.16f, 0, 0), new(0.13f, -0.06f, 0), new(0, -0.065f, 0)], _ => 0.028f, Palette.Black, 7).WithMirror(),
            Box(0.09f, 0.06f, 0.05f, Palette.Coal, 0.012f).Move(0, -0.055f, 0.01f), Box(0.012f, 0.012f, 0.01f, Palette.Red).Move(0.137f, 0.092f, -0.018f));
        // The column tilts about its foot, the wheel turns at its head.
        var column = new Piece("stick", Rod(default, new(0, 0.28f, 0), 0.045f, Palette.Coal, 7)).At(0, -0.62f, 0.47f)
            .With(new Piece("wheel", yoke).At(0, 0.31f, -0.03f).Turned(16, 0, 0).With(new Piece("yoke-left").At(-0.158f, 0.03f, 0), new Piece("yoke-right").At(0.158f, 0.03f, 0)));
        return new Piece("cockpit-plane-bomber", body).Shade(0.4f, 0.5f).With(Dials(-0.325f, 0.625f)).With(column, Lamp("gear-lamp", Palette.Green, -0.222f, -0.29f, 0.625f), Lamp("brake-lamp", Palette.RedLight, -0.222f, -0.322f, 0.625f));
    }
}
