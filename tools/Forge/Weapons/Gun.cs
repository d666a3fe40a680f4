using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Weapons;

/// <summary>How the hands work a weapon: mostly, how they load it.</summary>
public enum Loading
{
    Magazine, Shells, Belt, Rocket,
    /// <summary>Barrels tip down and are filled from behind.</summary>
    Break,
    /// <summary>A crossbow: the string is drawn, and a bolt laid before it.</summary>
    Quarrel,
    /// <summary>Thrown weapons: the next one is taken, nothing is loaded.</summary>
    None,
    /// <summary>Thrown weapons that the other hand sets off with a switch.</summary>
    Charge,
    Blade, Glasses,
}

/// <summary>
/// A weapon that is being built around its grip: the palm of the right hand is the origin, the muzzle points along z. Moving parts are
/// nodes of their own, so that clips can work them.
/// </summary>
public sealed class Gun(string name)
{
    private readonly Solid body = new();
    private readonly List<Piece> parts = [];

    public string Name => name;
    /// <summary>Where the left hand holds the weapon.</summary>
    public Vector3 Support = new(0, 0.035f, 0.30f);
    /// <summary>The point of the sights that the eye looks through.</summary>
    public Vector3 Sight = new(0, 0.15f, 0);
    /// <summary>How far the sights stand from the eye when aiming.</summary>
    public float EyeRelief = 0.16f;
    public Loading Loading;
    /// <summary>Whether a pump or bolt is worked by hand after each shot.</summary>
    public bool IsPumped;
    /// <summary>Seconds that loading takes.</summary>
    public float ReloadTime = 2.2f;
    /// <summary>Metres by which a shot throws the weapon back.</summary>
    public float Kick = 0.02f;

    public Gun Add(params IEnumerable<Solid> solids)
    {
        body.Add(solids);
        return this;
    }

    /// <summary>Sets the seconds that loading takes.</summary>
    public Gun Loads(float seconds)
    {
        ReloadTime = seconds;
        return this;
    }

    /// <summary>Adds a part that moves and turns about its own origin.</summary>
    public Gun Part(string part, Vector3 pivot, params IEnumerable<Solid> solids)
    {
        parts.Add(new Piece(part, new Solid(solids).Move(-pivot)) { Position = pivot });
        return this;
    }

    /// <summary>Adds a named place without a shape. Its z axis gives a direction.</summary>
    public Gun Place(string place, float x, float y, float z, float pitch = 0, float yaw = 0)
    {
        parts.Add(new Piece(place).At(x, y, z).Turned(pitch, yaw, 0));
        return this;
    }

    /// <summary>Changes the colours of the whole weapon.</summary>
    public Gun Paint(Func<Swatch, Swatch> change)
    {
        foreach (var face in parts.Select(part => part.Shape).OfType<Solid>().Prepend(body).SelectMany(solid => solid.Faces))
            face.Color = change(face.Color);
        return this;
    }

    /// <summary>Gilds the weapon: golden ones are prizes.</summary>
    public Gun Gild() => Paint(color => color == Palette.Gun || color == Palette.Coal ? Palette.Gold : color == Palette.GunMetal || color == Palette.Slate ? Palette.GoldDark
        : color == Palette.Steel ? Palette.GoldLight : color);

    /// <summary>Joins the weapon, and a coarse form that shows only its outline, for soldiers far away.</summary>
    public Piece Build()
    {
        var all = new Piece("gun", body).With(parts);
        // Every weapon has a bolt to move, even if it is only a place: so the same animation rules fit all.
        if (parts.TrueForAll(part => part.Name != "bolt"))
            all.With(new Piece("bolt"));
        all.With(new Piece("gun-lod1", Crate(body)), new Piece("sight") { Position = Sight }, new Piece("support") { Position = Support });
        return all;

        // The coarse form is made of slices along the barrel, each as thick as the weapon there.
        static Solid Crate(Solid shape)
        {
            var bounds = shape.Bounds;
            var slices = Math.Clamp((int)(bounds.Size.Z / 0.14f), 1, 6);
            var crate = new Solid();
            for (var i = 0; i < slices; i++)
            {
                var (from, to) = (bounds.Min.Z + bounds.Size.Z * i / slices, bounds.Min.Z + bounds.Size.Z * (i + 1) / slices);
                var within = shape.Faces.Where(face => face.Corners.Any(c => c.Z <= to + 1e-3f) && face.Corners.Any(c => c.Z >= from - 1e-3f)).ToArray();
                if (within.Length == 0)
                    continue;
                var box = within.SelectMany(face => face.Corners).Aggregate(Bounds.Empty, (all, corner) => all.With(corner));
                var color = within.GroupBy(face => face.Color).MaxBy(group => group.Count())!.Key;
                crate.Add(Box(box.Size.X, box.Size.Y, to - from, color).Move(box.Center.X, box.Center.Y, (from + to) / 2));
            }
            return crate;
        }
    }

    // Parts that most weapons have.

    public static Solid Grip(Swatch color, float length = 0.105f) =>
        Plate(0.034f, color, 0.009f, (-0.022f, 0.035f), (0.024f, 0.035f), (0.020f, -0.01f), (0.006f, -length + 0.03f), (-0.038f, -length + 0.035f),
            (-0.030f, 0.01f));

    public static Solid Guard(Swatch color) => new(
        Box(0.012f, 0.007f, 0.062f, color).Move(0, -0.008f, 0.050f),
        Box(0.012f, 0.042f, 0.007f, color).Move(0, 0.012f, 0.080f));

    public static Solid Barrel(Swatch color, float y, float from, float to, float radius, int sides = 7) => LatheAhead(color, sides, (radius, from),
        (radius, to))
        .Move(0, y, 0);

    public static Solid Trigger(Swatch color) => Plate(0.008f, color, 0, (0.042f, 0.032f), (0.052f, 0.032f), (0.050f, 0.008f), (0.044f, 0.004f),
        (0.046f, 0.018f));
}
