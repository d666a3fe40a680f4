/*
 * Builds the models of guns that stand on the ground, and a bare mount for use elsewhere, all
 * handed out through All. The builders share one pattern: a fixed body under the root, a turret
 * that turns, and in it a barrel with a muzzle node at its end. The gunner's seat hangs from the
 * turret and goes round with it. The mortar differs, with barrel and seat directly under the root,
 * and the machine gun alters a finished GunMount.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Vehicles.Parts;

namespace Forge.Vehicles;

/// <summary>Guns on fixed mounts. "turret" turns, "barrel" rises; the gunner's place is behind.</summary>
public static class Guns
{
    public static IEnumerable<Piece> All => [MachineGun(), AntiTank(), AntiAir(), Mortar(), GunMount("gun-mount", Palette.OliveDark)];

    private static Piece MachineGun()
    {
        // GunMount returns a finished tree with the turret as its first and only child, at height
        // 0. The next steps change that tree in place.
        var mount = GunMount("turret-machine-gun", Palette.OliveDark);
        var legs = new Solid(Enumerable.Range(0, 3).Select(i => Rod(new(0, 0.85f, 0.05f), new(0, 0.02f, 0.75f), 0.06f, Palette.Coal, 5).Turn(0, i * 120, 0)));
        // Relies on the turret being child 0. The barrel, muzzle and grips hang below it and rise
        // with it.
        mount.Pieces[0].Position = new Vector3(0, 1.05f, 0);
        // Counted from the turret, so -1.05 cancels the height set above and puts the gunner on
        // the ground. Change both numbers together.
        mount.Pieces[0].With(Seat("seat-gunner", 0, -1.05f, -0.75f));
        return mount.With(new Piece("body", legs)).WithBox(new(0, 0.5f, 0), new(0.5f, 1, 0.5f));
    }

    private static Piece AntiTank()
    {
        var paint = Palette.Olive;
        // The wheels are part of the fixed body: radius and height are both 0.42, so they touch
        // the ground. The two trails spread backwards from them to the spades.
        var body = new Solid(Rod(new(0.25f, 0.45f, -0.1f), new(1.0f, 0.08f, -2.6f), 0.14f, paint, 5).WithMirror(),
            Box(0.3f, 0.35f, 0.10f, paint, 0.02f).Move(1.0f, 0.1f, -2.65f).WithMirror(),
            Wheel(0.42f, 0.16f, paint).Move(0.78f, 0.42f, 0).WithMirror(), Box(1.4f, 0.14f, 0.16f, paint, 0.03f).Move(0, 0.42f, 0));
        // Each half of the shield is a plate 0.05 thick, stretched 13 times to a width of 0.65.
        // Moved to x = 0.43, it begins at 0.105, and its mirror image leaves a gap of 0.21 for the
        // barrel. The stretching must come before the move, or it would multiply the distance too.
        var turret = new Solid(Box(0.5f, 0.34f, 0.4f, paint, 0.05f).Move(0, 0.1f, 0),
            Plate(0.05f, paint, 0, (0.30f, -0.2f), (0.30f, 0.45f), (0.12f, 0.85f), (0.09f, 0.85f), (0.26f, 0.45f), (0.26f, -0.2f)).Scale(13, 1, 1)
                .Move(0.43f, 0, 0).WithMirror(),
            Box(0.3f, 0.012f, 0.2f, Palette.White).Turn(-90, 0, 0).Move(0.45f, 0.2f, 0.305f).WithMirror().Team());
        var barrel = new Solid(Box(0.24f, 0.24f, 0.9f, paint, 0.03f).Move(0, 0, -0.15f),
            LatheAhead(paint, 8, (0.08f, 0.2f), (0.065f, 2.5f), (0.12f, 2.52f), (0.12f, 2.8f), (0.08f, 2.82f)));
        return new Piece("turret-anti-tank")
            .With(new Piece("body", body),
                new Piece("turret", turret).At(0, 0.55f, 0)
                    .With(new Piece("barrel", barrel).At(0, 0.22f, 0.05f).With(new Piece("muzzle").At(0, 0, 2.85f)),
                        Seat("seat-gunner", -0.35f, -0.45f, -0.85f)))
            .WithBox(new(0, 0.7f, 0.1f), new(1.5f, 1.2f, 0.7f)).Shade(0.8f, 0.55f);
    }

    private static Piece AntiAir()
    {
        var paint = Palette.Slate;
        var body = new Solid(Lathe(Palette.ConcreteDark, 8, (1.1f, 0), (1.05f, 0.16f)), Lathe(paint, 8, (0.5f, 0.16f), (0.4f, 0.5f)));
        // The side plates begin at x = 0.46, and the barrel's cross rod reaches to 0.5, so its
        // ends stay hidden in them as the guns rise.
        var turret = new Solid(Box(1.3f, 0.16f, 1.5f, paint, 0.03f).Move(0, 0.05f, -0.2f),
            Box(0.12f, 0.75f, 0.5f, paint, 0.03f).Move(0.52f, 0.45f, 0.1f).WithMirror(), Cushion(Palette.Leather).Move(0, 0.30f, -0.55f),
            Box(0.7f, 0.65f, 0.05f, paint, 0.01f).Turn(-18, 0, 0).Move(0, 0.55f, 0.60f),
            Box(0.012f, 0.3f, 0.3f, Palette.White).Move(0.585f, 0.5f, 0.1f).WithMirror().Team());
        // Both guns are one shape and rise together, but each has its own muzzle node at the same
        // x of 0.34, as a mirrored shape brings no nodes with it.
        var barrel = new Solid(LatheAhead(Palette.Gun, 7, (0.07f, -0.4f), (0.07f, 0.5f), (0.04f, 0.55f), (0.035f, 2.0f), (0.06f, 2.02f), (0.06f, 2.2f))
            .Move(0.34f, 0, 0).WithMirror(),
            Box(0.16f, 0.26f, 0.4f, Palette.OliveDark, 0.02f).Move(0.54f, 0.14f, 0.05f).WithMirror(),
            Rod(new(-0.5f, 0, 0), new(0.5f, 0, 0), 0.09f, paint, 6));
        return new Piece("turret-anti-air")
            .With(new Piece("body", body),
                new Piece("turret", turret).At(0, 0.55f, 0)
                    .With(new Piece("barrel", barrel).At(0, 0.75f, 0.1f)
                        .With(new Piece("muzzle-left").At(-0.34f, 0, 2.25f), new Piece("muzzle-right").At(0.34f, 0, 2.25f)),
                        Seat("seat-gunner", 0, 0.30f, -0.48f)))
            .WithBox(new(0, 0.55f, 0), new(1.3f, 1.1f, 1.4f)).Shade(0.8f, 0.55f);
    }

    /// <summary>A mortar. "ring" marks where a shell will come down.</summary>
    private static Piece Mortar()
    {
        var paint = Palette.OliveDark;
        // The legs and their collar are fixed to the body and fit the barrel only at its angle of
        // 68 degrees, where it passes height 0.79 at about z = 0.28. Another angle needs another
        // place for them.
        var body = new Solid(Lathe(paint, 8, (0.36f, 0), (0.32f, 0.05f), (0.09f, 0.11f)), Rod(new(0.04f, 0.80f, 0.30f), new(0.34f, 0.02f, 0.72f), 0.045f, paint, 5).WithMirror(),
            Rod(new(-0.22f, 0.32f, 0.56f), new(0.22f, 0.32f, 0.56f), 0.03f, Palette.Steel, 5), Box(0.16f, 0.07f, 0.10f, paint, 0.02f).Move(0, 0.79f, 0.32f));
        // The outline turns inwards at the mouth and runs back from 1.30 to 1.1, which gives the
        // tube a visible bore.
        var tube = LatheAhead(Palette.GunMetal, 10, (0.03f, -0.04f), (0.065f, 0.02f), (0.056f, 0.16f), (0.056f, 1.22f), (0.066f, 1.24f), (0.066f, 1.30f), (0.045f, 1.30f), (0.045f, 1.1f));
        // Twenty-five points in steps of 15 degrees, the last upon the first, close a ring of
        // radius 3. The rod above it widens upwards, so it points down at the middle.
        var ring = new Solid(Pipe([.. Enumerable.Range(0, 25).Select(i => new Vector3(3 * MathF.Cos(i * MathF.Tau / 24), 0.1f, 3 * MathF.Sin(i * MathF.Tau / 24)))], _ => 0.16f, Palette.RedLight, 4),
            Rod(new(0, 0.3f, 0), new(0, 4, 0), 0.05f, Palette.RedLight, 4, 0.22f));
        // The ring is added after Shade has been called, on a piece that doesn't hold it yet; keep
        // it last.
        return new Piece("turret-mortar")
            .With(new Piece("body", body),
                new Piece("barrel", tube).At(0, 0.09f, 0).Turned(-68, 0, 0).With(new Piece("muzzle").At(0, 0, 1.32f)), Seat("seat-gunner", -0.55f, 0, -0.3f))
            .WithBox(new(0, 0.5f, 0.2f), new(0.6f, 1, 0.8f)).Shade(0.5f, 0.55f).With(new Piece("ring", ring.Material("laser")));
    }
}
