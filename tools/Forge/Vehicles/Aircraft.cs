using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Vehicles.Parts;

namespace Forge.Vehicles;

/// <summary>
/// Helicopters and planes. The origin lies on the ground below the middle; rotors, gear and flaps are nodes of their own.
/// </summary>
public static class Aircraft
{
    public static IEnumerable<Piece> All => [AttackHelicopter(), TransportHelicopter(), Fighter(), Bomber(), Disc(), Horizon(), FlightPath(),
        Load("rockets", Shot(0.034f, 0.3f), Enumerable.Range(0, 7).Select(i => i == 6 ? new Vector3(1.35f, 1.12f, 0.23f) : new Vector3(1.35f + 0.115f * MathF.Cos(i * MathF.Tau / 6), 1.12f + 0.115f * MathF.Sin(i * MathF.Tau / 6), 0.23f))),
        Load("missiles-helicopter", Shot(0.07f, 1.5f), [new(1.95f, 0.92f, -0.2f)]), Load("missiles-plane", Shot(0.08f, 1.7f), [new(2.6f, 1.1f, 0.7f)])];

    /// <summary>
    /// What is seen of a rotor at full speed, with a radius of one metre: thin sheets, a ring where the painted tips run, and smears that
    /// turn with the rotor. It is bent up like loaded blades, or it could not be seen exactly from the side.
    /// </summary>
    private static Piece Disc()
    {
        var disc = new Solid(Enumerable.Range(0, 3).Select(i => Sheet(0.06f, 1 - 0.05f * i, 0, 360, Palette.Slate, i)));
        disc.Add(Sheet(0.955f, 1, 0, 360, Palette.Yellow, 3));
        disc.Add(Enumerable.Range(0, 4).Select(i => Sheet(0.06f, 0.955f, i * 90, 34, Palette.Black, 4)));
        return new Piece("rotor-disc", disc.Deform(corner => corner + new Vector3(0, 0.055f * (corner.X * corner.X + corner.Z * corner.Z), 0)));

        // A part of a ring, seen from above and below.
        static Solid Sheet(float inner, float outer, float start, float angle, Swatch color, int level)
        {
            var sheet = new Solid();
            var (steps, rings) = ((int)MathF.Ceiling(angle / 15), outer - inner > 0.5f ? 2 : 1);
            for (var i = 0; i < steps; i++)
                for (var ring = 0; ring < rings; ring++)
                {
                    var (near, far) = (inner + (outer - inner) * ring / rings, inner + (outer - inner) * (ring + 1) / rings);
                    var (from, to) = (start + angle * i / steps, start + angle * (i + 1) / steps);
                    Vector3[] corners = [At(near, from), At(far, from), At(far, to), At(near, to)];
                    sheet.Faces.Add(new Face(corners, color));
                    sheet.Faces.Add(new Face([.. corners.Reverse()], color));
                }
            return sheet.Move(0, level * 0.002f, 0);
        }

        static Vector3 At(float radius, float degrees) => new(radius * MathF.Sin(degrees * Maths.DegreesToRadians), 0, radius * MathF.Cos(degrees * Maths.DegreesToRadians));
    }

    /// <summary>An artificial horizon: two lines half a metre before the pilot's eye, with their ends down.</summary>
    private static Piece Horizon() => new("horizon", new Solid(Box(0.10f, 0.0014f, 0.0004f, Palette.White).Move(0.11f, 0, 0.5f),
        Box(0.0014f, 0.009f, 0.0004f, Palette.White).Move(0.06f, -0.0045f, 0.5f)).WithMirror());

    private static Piece FlightPath() => new("flight-path", new Solid(Enumerable.Range(0, 4)
        .Select(i => Box(0.012f, 0.0014f, 0.0004f, Palette.White).Move(0, 0.0055f, 0.5f).Turn(0, 0, 45 + i * 90))));

    /// <summary>
    /// Rockets or bombs that are fired from both sides in turn. The texture coordinate of each says how many must be left for it to be
    /// seen.
    /// </summary>
    /// <param name="places">Places on the right side, beginning with the one that is fired last.</param>
    private static Piece Load(string name, Solid shot, IEnumerable<Vector3> places)
    {
        var all = places.SelectMany(place => new[] { place, place with { X = -place.X } }).Select(place => shot.Copy().Move(place)).ToArray();
        for (var i = 0; i < all.Length; i++)
            foreach (var face in all[i].Faces)
                face.Uvs = [.. face.Corners.Select(_ => new Vector2((i + 0.5f) / all.Length, 0))];
        return new Piece(name, new Solid(all));
    }

    /// <summary>A rocket or bomb. Long ones get fins and a dark tip; of short ones only the tip is seen.</summary>
    private static Solid Shot(float radius, float length)
    {
        var shot = LatheAhead(Palette.White, 7, (radius * 0.8f, -length / 2), (radius, -length / 2 + radius), (radius, length / 2 - 3 * radius), (radius * 0.3f, length / 2));
        if (length > 1)
        {
            shot.Add(Box(radius * 5, 0.015f, radius * 3, Palette.White).Turn(0, 0, 45).Move(0, 0, radius * 2 - length / 2).WithMirror());
            foreach (var face in shot.Faces.Where(face => face.Center.Z > length / 2 - 3 * radius))
                face.Light = [.. face.Corners.Select(_ => 0.3f)];
        }
        return shot;
    }

    /// <summary>A slice of a hull across z. The top may be narrower than the bottom.</summary>
    private static Vector3[] Slice(float z, float bottom, float top, float width, float roof = 0.62f)
    {
        var middle = bottom + (top - bottom) * 0.45f;
        return [new(width * 0.30f, bottom, z), new(width / 2, bottom + (top - bottom) * 0.2f, z), new(width / 2, middle, z),
            new(width / 2 * roof, top, z), new(-width / 2 * roof, top, z), new(-width / 2, middle, z),
            new(-width / 2, bottom + (top - bottom) * 0.2f, z), new(-width * 0.30f, bottom, z)];
    }

    private static Piece Rotor(string name, float length, int blades, float width, Swatch color)
    {
        var rotor = Lathe(Palette.Slate, 8, (0.16f, -0.14f), (0.20f, 0), (0.14f, 0.12f));
        for (var i = 0; i < blades; i++)
            rotor.Add(new Solid(Box(width, 0.035f, length - 0.3f, color, 0.008f).Turn(0, 0, -5).Move(0, 0, 0.3f + (length - 0.3f) / 2),
                Box(width, 0.04f, 0.25f, Palette.Yellow).Turn(0, 0, -5).Move(0, 0, length - 0.13f),
                Box(0.07f, 0.06f, 0.4f, Palette.Slate).Move(0, 0, 0.22f))
                .Turn(0, i * 360f / blades, 0));
        return new Piece(name, rotor);
    }

    private static Solid Glazed(Solid hull, float front, float above) => hull.Paint(Palette.GlassDark,
        face => face.Center.Z > front && face.Center.Y > above && face.Normal.Y > -0.3f);

    private static Piece AttackHelicopter()
    {
        var paint = Palette.Gray;
        var hull = Glazed(Loft([Slice(3.5f, 1.0f, 1.25f, 0.3f), Slice(3.0f, 0.75f, 1.9f, 0.95f), Slice(2.2f, 0.65f, 2.45f, 1.15f),
            Slice(1.1f, 0.6f, 2.65f, 1.25f), Slice(0.2f, 0.6f, 2.65f, 1.5f), Slice(-1.6f, 0.7f, 2.5f, 1.5f), Slice(-2.6f, 1.15f, 2.25f, 0.9f),
            Slice(-6.4f, 1.75f, 2.15f, 0.34f)],
            paint),
            0.3f, 1.6f).Paint(Palette.Ash, face => face.Normal.Y < -0.5f);
        hull.Add(
            Box(0.5f, 0.5f, 1.5f, paint, 0.1f).Move(0.72f, 2.35f, -0.6f).WithMirror(),
            LatheAhead(Palette.Coal, 8, (0.16f, -0.3f), (0.2f, 0.1f)).Move(0.72f, 2.35f, -1.4f).WithMirror(),
            Plate(0.10f, paint, 0.02f, (-5.7f, 1.9f), (-6.3f, 3.3f), (-6.9f, 3.3f), (-6.5f, 1.8f)), Box(1.9f, 0.07f, 0.5f, paint, 0.02f).Move(0, 1.95f, -5.6f),
            Box(1.5f, 0.10f, 0.75f, paint, 0.02f).Turn(0, 0, -7).Move(1.35f, 1.35f, -0.3f).WithMirror(),
            // Pods of rockets and missiles.
            LatheAhead(Palette.OliveDark, 8, (0.14f, -0.6f), (0.20f, -0.5f), (0.20f, 0.5f), (0.17f, 0.52f)).Move(1.35f, 1.12f, -0.2f).WithMirror(),
            Box(0.05f, 0.16f, 1.1f, Palette.Ash).Move(1.95f, 1.08f, -0.2f).WithMirror(),
            Rod(new(0.5f, 0.8f, 0.9f), new(0.95f, 0.35f, 0.9f), 0.09f, Palette.Coal, 5).WithMirror(),
            Wheel(0.28f, 0.18f, Palette.Slate).Move(1.0f, 0.28f, 0.9f).WithMirror(),
            Rod(new(0, 1.2f, -3.2f), new(0, 0.2f, -3.3f), 0.07f, Palette.Coal, 5), Wheel(0.18f, 0.12f, Palette.Slate).Move(0.05f, 0.18f, -3.3f),
            Box(0.02f, 0.34f, 0.9f, Palette.White).Move(0.755f, 1.45f, -0.9f).WithMirror().Team());
        return new Piece("helicopter-attack").With(new Piece("body", hull),
                Rotor("rotor", 5.4f, 4, 0.30f, Palette.Coal).At(0, 2.95f, -0.3f),
                Rotor("tail-rotor", 1.0f, 4, 0.14f, Palette.Coal).At(-0.18f, 3.0f, -6.55f).Turned(0, 0, 90),
                new Piece("turret", Lathe(Palette.Coal, 8, (0.2f, -0.05f), (0.2f, 0.12f))).At(0, 0.62f, 2.6f)
                    .With(new Piece("barrel", new Solid(Box(0.2f, 0.2f, 0.3f, Palette.Coal, 0.03f), LatheAhead(Palette.Gun, 7, (0.05f, 0.1f), (0.045f, 1.1f))))
                        .At(0, -0.1f, 0).With(new Piece("muzzle").At(0, 0, 1.15f))),
                Seat("seat-pilot", 0, 1.45f, 0.9f), Seat("seat-gunner", 0, 0.93f, 2.05f), new Piece("rockets-left").At(-1.35f, 1.12f, 0.4f),
                new Piece("rockets-right").At(1.35f, 1.12f, 0.4f))
            .WithBox(new(0, 1.55f, 0.7f), new(1.5f, 1.9f, 5)).With(new Piece("tail").WithBox(new(0, 1.9f, -4.2f), new(0.6f, 0.7f, 4.6f)))
            .WithBox(new(0, 1.35f, -0.2f), new(4, 0.4f, 1.1f)).Shade(1, 0.55f);
    }

    private static Piece TransportHelicopter()
    {
        var paint = Palette.Olive;
        var hull = Glazed(Loft([Slice(3.7f, 0.95f, 1.4f, 0.7f), Slice(3.2f, 0.65f, 1.9f, 1.6f), Slice(2.3f, 0.5f, 2.45f, 1.95f, 0.8f),
            Slice(1.7f, 0.5f, 2.5f, 2.0f, 0.85f)],
            paint),
            1.8f, 1.35f).Remove(face => face.Normal.Z < -0.9f);
        // The cabin is open on both sides.
        hull.Add(
            Box(2.0f, 0.14f, 3.6f, paint).Move(0, 0.55f, -0.1f), Box(1.95f, 0.16f, 3.6f, paint, 0.03f).Move(0, 2.45f, -0.1f),
            Box(1.9f, 1.9f, 0.10f, paint).Move(0, 1.5f, -1.85f), Box(0.12f, 1.9f, 0.35f, paint).Move(0.93f, 1.5f, -1.65f).WithMirror(),
            Box(0.10f, 1.9f, 0.14f, paint).Move(0.93f, 1.5f, 1.0f).WithMirror(), Box(0.08f, 0.5f, 0.7f, paint).Move(0.94f, 0.85f, 1.35f).WithMirror(),
            Loft([Slice(-1.8f, 0.55f, 2.5f, 1.95f, 0.85f), Slice(-2.8f, 1.1f, 2.4f, 1.3f), Slice(-7.2f, 1.9f, 2.3f, 0.36f)], paint),
            Loft([Slice(1.2f, 2.5f, 2.7f, 0.9f), Slice(0.6f, 2.5f, 3.05f, 1.2f), Slice(-1.4f, 2.5f, 3.05f, 1.2f), Slice(-2.5f, 2.4f, 2.6f, 0.6f)], paint),
            Plate(0.10f, paint, 0.02f, (-6.6f, 2.1f), (-7.1f, 3.6f), (-7.7f, 3.6f), (-7.3f, 2.0f)), Box(2.1f, 0.07f, 0.5f, paint, 0.02f).Move(0, 2.1f, -6.5f),
            // What the squad sees inside: a light lining and, past the pilots, their board and the pane.
            Box(1.78f, 0.02f, 3.4f, Palette.Canvas).Move(0, 2.36f, -0.1f), Box(1.78f, 1.74f, 0.02f, Palette.Canvas).Move(0, 1.5f, -1.79f), Box(1.7f, 0.06f, 1.7f, Palette.Slate).Move(0, 0.58f, 2.45f),
            Box(1.5f, 0.30f, 0.20f, Palette.Coal, 0.04f).Move(0, 1.22f, 3.02f), Box(0.24f, 0.42f, 0.9f, Palette.Slate, 0.03f).Move(0, 0.8f, 2.5f),
            Rod(new(0, 1.3f, 3.1f), new(0, 2.42f, 2.4f), 0.034f, paint, 5), Rod(new(0.82f, 0.9f, 2.85f), new(0.88f, 2.42f, 2.1f), 0.034f, paint, 5).WithMirror(),
            new Solid(Enumerable.Range(0, 3).Select(i => Box(1.74f, 0.03f, 0.05f, Palette.OliveDark).Move(0, 2.34f, -1.2f + i * 1.1f))), Rod(new(0.55f, 2.28f, -1.7f), new(0.55f, 2.28f, 1.5f), 0.025f, Palette.Steel, 5).WithMirror(),
            // Skids.
            Rod(new(1.05f, 0.08f, 2.2f), new(1.05f, 0.08f, -1.9f), 0.09f, Palette.Coal, 6).WithMirror(),
            Rod(new(1.05f, 0.08f, 2.2f), new(1.05f, 0.22f, 2.6f), 0.09f, Palette.Coal, 6).WithMirror(),
            Rod(new(0.6f, 0.5f, 1.3f), new(1.05f, 0.08f, 1.4f), 0.07f, Palette.Coal, 5).WithMirror(),
            Rod(new(0.6f, 0.5f, -1.2f), new(1.05f, 0.08f, -1.2f), 0.07f, Palette.Coal, 5).WithMirror(),
            Box(0.02f, 0.4f, 1.0f, Palette.White).Move(0.42f, 2.0f, -4.2f).WithMirror().Team());
        foreach (var (x, z, yaw) in new[] { (-0.42f, 2.2f, 0f), (0.42f, 2.2f, 0), (-0.5f, -1.45f, 0), (0, -1.45f, 0), (0.5f, -1.45f, 0) })
            hull.Add(Cushion(Palette.KhakiDark).Turn(0, yaw, 0).Move(x, 1.02f, z));
        var piece = new Piece("helicopter-transport")
            .With(new Piece("body", hull), Rotor("rotor", 6.2f, 2, 0.42f, Palette.Coal).At(0, 3.35f, -0.2f),
                Rotor("tail-rotor", 1.1f, 2, 0.16f, Palette.Coal).At(-0.2f, 3.2f, -7.35f).Turned(0, 0, 90),
            Seat("seat-pilot", -0.42f, 1.02f, 2.2f), Seat("seat-copilot", 0.42f, 1.02f, 2.2f), Seat("seat-gunner-left", -0.75f, 0.64f, 0.55f, -90),
            Seat("seat-gunner-right", 0.75f, 0.64f, 0.55f, 90), new Piece("gun-left").At(-1.05f, 1.35f, 0.30f).Turned(0, -90, 0),
            new Piece("gun-right").At(1.05f, 1.35f, 0.30f).Turned(0, 90, 0));
        for (var i = 0; i < 4; i++)
            piece.With(Seat($"seat-{i + 1}", i < 3 ? -0.5f + i * 0.5f : 0, 1.02f, i < 3 ? -1.45f : -0.5f));
        return piece.WithBox(new(0, 0.55f, 0.5f), new(2, 0.2f, 5.4f)).WithBox(new(0, 2.6f, -0.1f), new(1.9f, 0.5f, 3.6f))
            .WithBox(new(0, 1.5f, 2.9f), new(1.6f, 1.6f, 0.9f)).WithBox(new(0, 1.5f, -1.95f), new(1.9f, 1.9f, 0.4f))
            .With(new Piece("tail").WithBox(new(0, 2.1f, -4.8f), new(0.7f, 0.7f, 4.8f))).WithBox(new(1.05f, 0.1f, 0.1f), new(0.12f, 0.2f, 4.2f))
            .WithBox(new(-1.05f, 0.1f, 0.1f), new(0.12f, 0.2f, 4.2f)).Shade(1.1f, 0.55f);
    }

    private static Solid Wing(float root, float tip, float span, float sweep, float dihedral, float y, float z, Swatch color, float thick = 0.14f) =>
        Loft([Foil(0, root, 0, 0), Foil(span, tip, -sweep, dihedral)], color).Move(0, y, z);

    private static Vector3[] Foil(float x, float chord, float z, float y, float thick = 0.07f) =>
        [new(x, y, z + chord / 2), new(x, y + thick * chord * 0.5f, z + chord * 0.2f), new(x, y + 0.01f, z - chord / 2),
            new(x, y - thick * chord * 0.4f, z + chord * 0.2f)];

    private static Piece Gear(string name, float x, float y, float z, float radius) =>
        new Piece(name, new Solid(Rod(default, new(0, radius - y, 0), 0.09f, Palette.Ash, 5), Wheel(radius, 0.16f, Palette.Ash).Move(0.08f, radius - y, 0)))
            .At(x, y, z);

    /// <summary>The flaps behind wings, tail and fin, which move with the stick. The origin of each is the middle of its hinge.</summary>
    /// <param name="wide">Width of one aileron and of one half of the elevator, and height of the rudder.</param>
    private static Piece[] Flaps(Swatch paint, float depth, Vector3 wide, Vector3 aileron, float rise, Vector3 elevator, Vector3 rudder)
    {
        Solid Flap(float width) => Box(width, 0.05f, depth, paint, 0.01f).Move(0, 0, -depth * 0.4f);
        return [new Piece("aileron-right", Flap(wide.X)).At(aileron.X, aileron.Y, aileron.Z).Turned(0, 0, rise),
            new Piece("aileron-left", Flap(wide.X)).At(-aileron.X, aileron.Y, aileron.Z).Turned(0, 0, -rise),
            new Piece("elevator", Flap(wide.Y).Move(wide.Y / 2 + elevator.X, 0, 0).WithMirror()).At(0, elevator.Y, elevator.Z),
            new Piece("rudder", Flap(wide.Z).Turn(0, 0, 90)).At(0, rudder.Y, rudder.Z)];
    }

    /// <summary>A plane with one propeller, low wings and a shark's nose.</summary>
    private static Piece Fighter()
    {
        var paint = Palette.Ash;
        var hull = Loft([Slice(3.3f, 1.05f, 2.0f, 0.85f, 0.8f), Slice(2.9f, 0.85f, 2.2f, 1.15f, 0.8f), Slice(1.2f, 0.8f, 2.3f, 1.2f, 0.75f),
            Slice(-0.8f, 0.9f, 2.25f, 1.05f, 0.7f), Slice(-4.2f, 1.5f, 2.05f, 0.35f)],
            paint);
        hull.Paint(Palette.Red, face => face.Center.Z > 3.0f);
        hull.Add(
            Glazed(Loft([Slice(1.3f, 2.1f, 2.3f, 0.6f), Slice(0.8f, 2.1f, 2.75f, 0.72f), Slice(-0.4f, 2.1f, 2.75f, 0.72f), Slice(-1.3f, 2.05f, 2.2f, 0.5f)],
                Palette.GlassDark),
                -9, 0),
            Wing(2.1f, 1.0f, 4.9f, 0.35f, 0.45f, 1.1f, 0.7f, paint).WithMirror(), Wing(0.95f, 0.55f, 1.7f, 0.2f, 0, 1.9f, -3.8f, paint).WithMirror(),
            Plate(0.10f, paint, 0.02f, (-3.3f, 1.95f), (-3.9f, 3.15f), (-4.45f, 3.15f), (-4.5f, 1.9f)),
            Box(0.9f, 0.015f, 0.8f, Palette.White).Turn(0, 0, 5.3f).Move(3.2f, 1.50f, 0.45f).WithMirror().Team(),
            Box(0.02f, 0.45f, 0.8f, Palette.White).Move(0.42f, 1.75f, -1.9f).WithMirror().Team(),
            Rod(new(1.9f, 1.25f, 1.2f), new(1.9f, 1.25f, 2.1f), 0.07f, Palette.Gun, 5).WithMirror(), Box(0.05f, 0.16f, 0.7f, Palette.Slate).Move(2.6f, 1.24f, 0.6f).WithMirror(),
            Rod(new(0.55f, 1.6f, 2.6f), new(0.68f, 1.55f, 2.2f), 0.09f, Palette.Coal, 5).WithMirror());
        var propeller = Loft([Ring(new(0, 0, 0), 0.62f, 0.62f, 8, Upright(Vector3.UnitZ)),
            Ring(new(0, 0, 0.35f), 0.4f, 0.4f, 8, Upright(Vector3.UnitZ)), Ring(new(0, 0, 0.55f), 0.06f, 0.06f, 8, Upright(Vector3.UnitZ))],
            Palette.Yellow);
        var blades = new Solid();
        for (var i = 0; i < 3; i++)
            blades.Add(Box(0.17f, 1.25f, 0.04f, Palette.Coal, 0.01f).Turn(0, 28, 0).Move(0, 0.75f, 0.14f).Turn(0, 0, i * 120));
        return new Piece("plane-attack")
            .With(new Piece("body", hull), new Piece("propeller", propeller).At(0, 1.55f, 3.3f).With(new Piece("blades", blades)), Gear("gear-left", -1.7f, 1.15f, 0.3f, 0.32f),
                Gear("gear-right", 1.7f, 1.15f, 0.3f, 0.32f), Gear("gear-nose", 0, 0.95f, 2.3f, 0.24f),
                Seat("seat-pilot", 0, 1.72f, 0.1f), new Piece("muzzle-left").At(-1.9f, 1.25f, 2.15f), new Piece("muzzle-right").At(1.9f, 1.25f, 2.15f))
            .With(Flaps(paint, 0.30f, new(1.6f, 1.2f, 1.1f), new(3.7f, 1.44f, -0.18f), 5.3f, new(0.25f, 1.91f, -4.26f), new(0, 2.58f, -4.46f)))
            .WithBox(new(0, 1.6f, 0.4f), new(1.2f, 1.5f, 5.8f)).WithBox(new(0, 1.3f, 0.6f), new(9.8f, 0.4f, 1.6f))
            .With(new Piece("tail").WithBox(new(0, 1.95f, -3.6f), new(3.4f, 0.7f, 1.6f))).Shade(0.9f, 0.45f);
    }

    /// <summary>A plane with two engines, a glass nose and a bay for bombs.</summary>
    private static Piece Bomber()
    {
        var paint = Palette.KhakiDark;
        var hull = Glazed(Loft([Slice(5.2f, 1.5f, 2.2f, 0.5f, 0.8f), Slice(4.6f, 1.2f, 2.6f, 1.2f, 0.75f), Slice(3.2f, 1.1f, 2.9f, 1.45f, 0.7f),
            Slice(-1.5f, 1.1f, 2.85f, 1.45f, 0.7f), Slice(-6.4f, 2.0f, 2.7f, 0.5f)],
            paint),
            4.2f, 0);
        hull.Add(
            Loft([Slice(3.6f, 2.7f, 2.9f, 0.8f), Slice(3.1f, 2.7f, 3.3f, 0.95f), Slice(1.8f, 2.7f, 3.3f, 0.95f), Slice(1.1f, 2.7f, 2.85f, 0.7f)],
                Palette.GlassDark),
            Wing(2.9f, 1.3f, 8.2f, 0.5f, 0.7f, 2.0f, 0.8f, paint).WithMirror(), Wing(1.5f, 0.9f, 2.9f, 0.25f, 0, 2.45f, -5.9f, paint).WithMirror(),
            Plate(0.12f, paint, 0.03f, (-5.1f, 2.5f), (-6.0f, 4.3f), (-6.7f, 4.3f), (-6.8f, 2.5f)),
            LatheAhead(paint, 9, (0.3f, -2.2f), (0.55f, -0.6f), (0.62f, 1.2f), (0.52f, 1.5f)).Move(2.7f, 2.1f, 1.4f).WithMirror(),
            Rod(new(0.22f, 1.62f, 4.3f), new(0.22f, 1.62f, 5.3f), 0.06f, Palette.Gun, 6).WithMirror(),
            Box(1.5f, 0.02f, 1.3f, Palette.White).Turn(0, 0, 4.9f).Move(5.3f, 2.60f, 0.45f).WithMirror().Team(),
            Box(0.02f, 0.6f, 1.1f, Palette.White).Move(0.56f, 2.25f, -3.4f).WithMirror().Team());
        Piece Engine(string name, float x)
        {
            var propeller = LatheAhead(Palette.Coal, 8, (0.2f, 0), (0.16f, 0.2f), (0.03f, 0.4f));
            var blades = new Solid();
            for (var i = 0; i < 3; i++)
                blades.Add(Box(0.20f, 1.35f, 0.045f, Palette.Coal, 0.01f).Turn(0, 28, 0).Move(0, 0.8f, 0.1f).Turn(0, 0, i * 120));
            return new Piece(name, propeller).At(x, 2.1f, 2.9f).With(new Piece("blades", blades));
        }
        return new Piece("plane-bomber")
            .With(new Piece("body", hull), Engine("propeller-left", -2.7f), Engine("propeller-right", 2.7f),
                Gear("gear-left", -2.7f, 1.75f, 0.3f, 0.45f), Gear("gear-right", 2.7f, 1.75f, 0.3f, 0.45f), Gear("gear-nose", 0, 1.2f, 3.9f, 0.34f),
                Seat("seat-pilot", 0, 2.3f, 2.5f), new Piece("bombs").At(0, 1.05f, 0.6f).Turned(90, 0, 0))
            .With(Flaps(paint, 0.42f, new(2.6f, 2.2f, 1.6f), new(6.3f, 2.54f, -0.40f), 4.9f, new(0.4f, 2.46f, -6.6f), new(0, 3.45f, -6.74f)))
            .WithBox(new(0, 2, 0.6f), new(1.5f, 1.8f, 8.8f)).WithBox(new(0, 2.2f, 0.6f), new(16.4f, 0.6f, 2.2f))
            .With(new Piece("tail").WithBox(new(0, 2.7f, -5.9f), new(5.8f, 1, 1.6f))).Shade(1.2f, 0.45f);
    }
}
