/*
 * Builds the models of two boats, which leave through All as trees of named Piece nodes. Each
 * builder first shapes a Solid for the hull from cross sections or a pipe, adds the fittings to
 * it, and then hangs it under a root beside nodes for seats, guns or moving parts. A child's place
 * is counted from its parent, so moving a node takes its children along. Boxes and Shade close the
 * chain, once the nodes are hung. Bow is +z, right is +x.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Vehicles.Parts;

namespace Forge.Vehicles;

/// <summary>Boats. The water line is at height 0.</summary>
public static class Boats
{
    /// <summary>
    /// Builds both boats anew at each read, so keep the result if you need the same pieces twice.
    /// </summary>
    public static IEnumerable<Piece> All => [Rubber(), Patrol()];

    /// <summary>A rubber boat with a hard floor and an outboard engine, for a squad.</summary>
    private static Piece Rubber()
    {
        // A flat V from the right edge through the keel to the left edge. The slices share this
        // count and order of points, so corner meets corner along the floor.
        Vector3[] Floor(float half, float height, float z, float keel) => [new(half, height, z), new(0, keel, z), new(-half, height, z)];
        // Runs from the right stern round the bow to the left stern and stays open behind, where
        // the engine hangs. With 0.46 across, the side reaches x = 0.92 + 0.23 = 1.15, and the
        // team stripe at 1.145 lies on it; move both together.
        Vector3[] tube = [new(0.85f, 0.32f, -2.3f), new(0.92f, 0.32f, 0.6f), new(0.78f, 0.38f, 1.6f), new(0.36f, 0.48f, 2.35f), new(0, 0.52f, 2.5f),
            new(-0.36f, 0.48f, 2.35f), new(-0.78f, 0.38f, 1.6f), new(-0.92f, 0.32f, 0.6f), new(-0.85f, 0.32f, -2.3f)];
        var hull = Pipe(tube, _ => 0.46f, Palette.Coal, 8);
        hull.Add(
            // The floor lies so high that no wave is seen above it, and reaches to the tube all around.
            Loft([Floor(0.8f, 0.25f, -2.2f, -0.25f), Floor(0.85f, 0.25f, 0.8f, -0.22f), Floor(0.72f, 0.3f, 1.6f, -0.05f), Floor(0.34f, 0.4f, 2.3f, 0.2f)], Palette.Slate),
            Box(1.5f, 0.5f, 0.10f, Palette.Slate, 0.02f).Move(0, 0.32f, -2.2f),
            Box(0.45f, 0.75f, 0.5f, Palette.Ash, 0.05f).Move(0, 0.5f, 0.2f),
            Cushion(Palette.KhakiDark).Move(0, 0.62f, -0.5f),
            Box(0.012f, 0.18f, 1.2f, Palette.White).Turn(0, 0, -12).Move(1.145f, 0.36f, -0.9f).WithMirror().Team());
        // Each blade is pitched by 35 degrees in place, then moved out from the hub, and only then
        // swung to 0, 120 or 240 degrees; in another order the pitch would shift it sideways. The
        // propeller is a node with its origin on the shaft, so it can spin alone. It ends at y =
        // 0.35 - 0.5 = -0.15, under water.
        var engine = new Piece("engine",
            new Solid(Box(0.38f, 0.5f, 0.5f, Palette.White, 0.08f).Move(0, 0.55f, -0.2f).Team(),
                Box(0.16f, 0.9f, 0.24f, Palette.Coal, 0.03f).Move(0, -0.1f, -0.15f),
                LatheAhead(Palette.Coal, 7, (0.05f, -0.3f), (0.10f, 0), (0.05f, 0.25f)).Move(0, -0.5f, -0.18f)))
            .At(0, 0.35f, -2.3f)
            .With(new Piece("propeller",
                new Solid(Enumerable.Range(0, 3).Select(i => Box(0.12f, 0.17f, 0.03f, Palette.Brass).Turn(0, 35, 0).Move(0, 0.11f, 0).Turn(0, 0, i * 120))))
                .At(0, -0.5f, -0.52f));
        return new Piece("boat-rubber")
            .With(new Piece("body", hull), engine, new Piece("pane", new Solid(Box(0.4f, 0.35f, 0.012f, Palette.Glass).Material("glass"),
                    Pipe([new(-0.193f, -0.17f, 0), new(-0.193f, 0.15f, 0), new(-0.173f, 0.168f, 0), new(0.173f, 0.168f, 0), new(0.193f, 0.15f, 0), new(0.193f, -0.17f, 0)], _ => 0.014f, Palette.Steel, 5)).Turn(-20, 0, 0).Move(0, 1.0f, 0.42f)),
                new Piece("steering").At(0, 0.95f, 0).With(new Piece("grip-left").At(-0.15f, 0, 0), new Piece("grip-right").At(0.15f, 0, 0)),
                Seat("seat-driver", 0, 0.64f, -0.42f), Seat("seat-left", -0.88f, 0.56f, 0.6f, 90), Seat("seat-right", 0.88f, 0.56f, 0.6f, -90),
                Seat("seat-back", -0.88f, 0.56f, -1.2f, 90))
            .WithBox(new(0, 0.1f, 0), new(1.7f, 0.3f, 4.4f)).WithBox(new(0.9f, 0.35f, -0.6f), new(0.46f, 0.46f, 3.6f))
            .WithBox(new(-0.9f, 0.35f, -0.6f), new(0.46f, 0.46f, 3.6f)).WithBox(new(0, 0.45f, 2.1f), new(1.2f, 0.5f, 0.9f)).Shade(0.8f, 0.55f);
    }

    /// <summary>A patrol boat with guns ahead and astern.</summary>
    private static Piece Patrol()
    {
        // Five points from the keel up the right side and down the left. Slice(-4.2f, -0.45f,
        // 0.85f, 2.5f) puts the keel at -0.45, the bends at x = 1.0 and -1.0 with y = -0.10, and
        // the deck edges at x = 1.25 and -1.25. The deck must stay more than 0.35 above the keel.
        Vector3[] Slice(float z, float keel, float deck, float width) => [new(0, keel, z), new(width * 0.40f, keel + 0.35f, z),
            new(width / 2, deck, z), new(-width / 2, deck, z), new(-width * 0.40f, keel + 0.35f, z)];
        // Painting goes by height and by direction of the faces, so it has to come before the
        // fittings are added, or their low and level faces would change colour too.
        var hull = Loft([Slice(-4.2f, -0.45f, 0.85f, 2.5f), Slice(0.5f, -0.55f, 0.95f, 2.8f), Slice(2.8f, -0.35f, 1.15f, 2.2f), Slice(4.6f, 0.6f, 1.4f, 0.2f)],
            Palette.Ash)
            .Paint(Palette.Rust, face => face.Center.Y < 0.05f).Paint(Palette.WoodGray, face => face.Normal.Y > 0.9f);
        // Faces are removed before a part is turned, while their normals still lie along the axes.
        // Lining keeps its -z face: unturned it looks back from the front window, 90 degrees turn
        // it inwards on the right, and 180 make the rear wall look ahead.
        hull.Add(
            Loft([Ring(new(0, 0.9f, 0.1f), 2.3f, 2.9f, 4), Ring(new(0, 2.5f, -0.1f), 2.0f, 2.2f, 4), Ring(new(0, 2.6f, -0.1f), 2.2f, 2.5f, 4)], Palette.Ash)
                .Deform(c => new(c.X, c.Y, c.Z)),
            // These panes have no inner faces, so that the helmsman looks out through them.
            Box(1.2f, 0.5f, 0.05f, Palette.GlassDark).Remove(face => face.Normal.Z < 0.5f).Turn(-12, 0, 0).Move(0, 2.05f, 0.85f),
            Box(0.05f, 0.45f, 0.9f, Palette.GlassDark).Remove(face => face.Normal.X < 0.5f).Turn(0, 0, 5).Move(0.755f, 2.05f, -0.05f).WithMirror(),
            Lining(1.8f, 1.34f).Turn(-12, 0, 0).Move(0, 2.05f, 0.82f), Lining(1.9f, 1.3f).Turn(0, 90, 0).Move(0.72f, 2.05f, -0.05f).WithMirror(),
            Lining(1.6f, 1.1f).Turn(0, 180, 0).Move(0, 2.05f, -0.80f), Box(1.6f, 0.01f, 2.0f, Palette.Ash).Remove(face => face.Normal.Y > -0.5f).Move(0, 2.5f, -0.05f),
            Rod(new(0, 2.6f, -0.5f), new(0, 4.6f, -0.7f), 0.09f, Palette.White, 5), Box(0.9f, 0.10f, 0.12f, Palette.White).Move(0, 3.9f, -0.62f),
            Box(0.02f, 0.4f, 1.6f, Palette.White).Turn(0, 0, -6).Move(1.38f, 0.55f, -1.6f).WithMirror().Team(),
            Box(1.7f, 0.34f, 0.02f, Palette.White).Move(0, 0.52f, -4.20f).Team(),
            // Posts for the guns.
            Rod(new(0, 0.95f, 2.2f), new(0, 2.0f, 2.2f), 0.13f, Palette.Coal, 6), Rod(new(0, 0.8f, -2.8f), new(0, 1.8f, -2.8f), 0.13f, Palette.Coal, 6),
            Rod(new(1.2f, 0.95f, 1.2f), new(1.2f, 1.6f, 1.2f), 0.04f, Palette.Steel, 4).WithMirror(),
            Rod(new(1.2f, 1.6f, 1.2f), new(0.35f, 1.95f, 4.0f), 0.04f, Palette.Steel, 4).WithMirror(),
            Rod(new(0.35f, 1.3f, 4.0f), new(0.35f, 1.95f, 4.0f), 0.04f, Palette.Steel, 4).WithMirror());
        // GunMount reaches 0.16 below its origin, so a mount at gun-front ends at 2.15 - 0.16 =
        // 1.99, just inside the post that is 2.0 high; gun-back fits its post likewise. Raise post
        // and node together.
        return new Piece("boat-patrol")
            .With(new Piece("body", hull), new Piece("gun-front").At(0, 2.15f, 2.2f), new Piece("gun-back").At(0, 1.95f, -2.8f).Turned(0, 180, 0),
                Seat("seat-driver", 0, 1.35f, -0.1f), Seat("seat-gunner-front", 0, 1.08f, 1.7f), Seat("seat-gunner-back", 0, 0.9f, -2.2f, 180),
                Seat("seat-left", -1.11f, 0.9f, -3.4f, -58), Seat("seat-right", 1.11f, 0.9f, -3.4f, 58))
            .WithBox(new(0, 0.25f, -0.6f), new(2.6f, 1.3f, 7.2f)).WithBox(new(0, 0.75f, 3.4f), new(1.2f, 0.9f, 1.6f))
            .WithBox(new(0, 1.75f, -0.05f), new(1.6f, 1.7f, 1.9f)).Shade(1.1f, 0.5f);
    }

    /// <summary>A wall of the wheelhouse around its window, seen only from within.</summary>
    private static Solid Lining(float width, float window) => new Solid(
        Box(width, 0.68f, 0.01f, Palette.Ash).Move(0, -0.60f, 0), Box(width, 0.12f, 0.01f, Palette.Ash).Move(0, 0.42f, 0),
        Box((width - window) / 2, 0.62f, 0.01f, Palette.Ash).Move((width + window) / 4, 0.05f, 0).WithMirror()).Remove(face => face.Normal.Z > -0.5f);
}
