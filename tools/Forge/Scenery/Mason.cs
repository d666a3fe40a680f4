using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Scenery;

public enum OpeningKind { Hole, Window, Door }

/// <summary>A hole, window or door in a wall. Lengths are in metres.</summary>
/// <param name="At">Distance of its middle from the beginning of the wall.</param>
/// <param name="Sill">Height of its lower edge above the floor.</param>
public readonly record struct Opening(float At, float Width, float Sill, float Head, OpeningKind Kind = OpeningKind.Window);

/// <summary>
/// Builds houses that can be entered: walls with openings, floors with holes for stairs, roofs. Of each it makes what is seen, the
/// colliders, and a coarse form without small parts for far away.
/// </summary>
public sealed class Mason(Swatch outside, Swatch inside, Swatch trim)
{
    private const float thickness = 0.22f;
    private readonly Solid shell = new(), details = new();
    private readonly List<Piece> colliders = [];
    private readonly Solid bulbs = new();
    private readonly List<(Vector3 Place, float Reach)> lamps = [];

    public Swatch Outside = outside, Inside = inside, Trim = trim;
    /// <summary>Colour of the open shutters at the windows of the next walls; null for none.</summary>
    public Swatch? Shutters;
    /// <summary>Colour of the stone at the foot of the next walls; null for none.</summary>
    public Swatch? Foot;

    public Solid Shell => shell;
    public Solid Details => details;

    /// <summary>Adds something large that is seen from afar, with a box around it that stops people and bullets.</summary>
    public Mason Block(Solid solid, bool solidBox = true)
    {
        shell.Add(solid);
        if (solidBox)
            Collide(solid.Bounds.Center, solid.Bounds.Size);
        return this;
    }

    public Mason Detail(Solid solid, bool solidBox = false)
    {
        details.Add(solid);
        if (solidBox)
            Collide(solid.Bounds.Center, solid.Bounds.Size);
        return this;
    }

    /// <summary>Adds a bulb that burns at night. The light that it throws is stored in the model, so it costs the game nothing.</summary>
    public Mason Lamp(float x, float y, float z, float reach = 7)
    {
        lamps.Add((new(x, y, z), reach));
        bulbs.Add(Ball(0.07f, Palette.Lamp, 0).Move(x, y, z).Shine());
        return this;
    }

    /// <summary>Adds a lamp that hangs beside a door and lights its step.</summary>
    public Mason Lantern(float x, float y, float z) => Lamp(x, y, z, 4.8f)
        .Detail(Box(0.2f, 0.05f, 0.2f, Palette.Coal).Move(x, y + 0.1f, z));

    public void Collide(Vector3 center, Vector3 size, float yaw = 0, float pitch = 0) =>
        colliders.Add(new Piece("collider-box", Box(size, Palette.Gray)) { Position = center, Rotation = Maths.FromAngles(pitch, yaw, 0) });

    /// <summary>
    /// Builds a wall from point to point on the ground plan (x, z). Its outside is on the left of somebody who walks along it.
    /// </summary>
    public Mason Wall(Vector2 from, Vector2 to, float bottom, float height, params ReadOnlySpan<Opening> openings)
    {
        var way = to - from;
        var length = way.Length();
        var yaw = MathF.Atan2(way.X, way.Y) * Maths.RadiansToDegrees;
        var start = new Vector3(from.X, bottom, from.Y);
        var at = 0f;
        foreach (var opening in openings)
        {
            var (left, right) = (opening.At - opening.Width / 2, opening.At + opening.Width / 2);
            Panel(at, left, 0, height);
            Panel(left, right, 0, opening.Sill);
            Panel(left, right, opening.Head, height);
            Frame(opening, left, right);
            at = right;
        }
        Panel(at, length, 0, height);
        return this;

        // In the wall's own space z runs along it and −x is outside.
        Solid Place(Solid solid) => solid.Turn(0, yaw, 0).Move(start);

        void Panel(float begin, float end, float low, float high)
        {
            if (end - begin < 0.01f || high - low < 0.01f)
                return;
            // At the corners of the house each wall goes on by half a wall's thickness.
            var (a, b) = (begin == 0 ? -thickness / 2 : begin, end == length ? length + thickness / 2 : end);
            var panel = Box(thickness, high - low, b - a, Outside).Paint(Inside, face => face.Normal.X > 0.5f).Move(0, (low + high) / 2, (a + b) / 2);
            shell.Add(Place(panel));
            if (Foot is { } stone && low == 0)
                details.Add(Place(Box(0.06f, 0.5f, b - a + (begin == 0 ? 0.05f : 0) + (end == length ? 0.05f : 0), stone).Move(-thickness / 2 - 0.02f, 0.25f, (a + b) / 2)));
            var center = Vector3.Transform(new Vector3(0, (low + high) / 2, (a + b) / 2), Maths.FromAngles(0, yaw, 0)) + start;
            Collide(center, new Vector3(thickness, high - low, b - a), yaw);
        }

        void Frame(Opening opening, float left, float right)
        {
            if (opening.Kind == OpeningKind.Hole)
                return;
            const float width = 0.09f;
            var depth = thickness + 0.07f;
            var middle = (left + right) / 2;
            var high = opening.Head - opening.Sill;
            details.Add(
                Place(Box(depth, high, width, Trim).Move(0, opening.Sill + high / 2, left + width / 2)),
                Place(Box(depth, high, width, Trim).Move(0, opening.Sill + high / 2, right - width / 2)),
                Place(Box(depth + 0.02f, width, opening.Width + 0.1f, Trim).Move(0, opening.Head - width / 2, middle)));
            if (opening.Kind != OpeningKind.Window)
                return;
            details.Add(Place(Box(depth + 0.12f, 0.06f, opening.Width + 0.16f, Trim).Move(0, opening.Sill + 0.03f, middle)));
            if (Shutters is { } paint)
                foreach (var side in new[] { -1, 1 })
                    details.Add(Place(Shutter(opening.Width * 0.48f, high - 0.04f, paint).Move(-thickness / 2 - 0.07f, opening.Sill + high / 2, middle + side * opening.Width * 0.75f)));
            if (opening.Width > 1)
                details.Add(Place(Box(0.05f, high, 0.05f, Trim).Move(0, opening.Sill + high / 2, middle)));
        }
    }

    private static Solid Shutter(float width, float height, Swatch paint)
    {
        var shutter = Box(0.04f, height, width, paint);
        for (var i = -1; i <= 1; i++)
            shutter.Add(Box(0.03f, height * 0.24f, width * 0.78f, paint).Move(-0.02f, i * height * 0.3f, 0));
        return shutter;
    }

    /// <summary>Builds four walls around a rectangle, each with its openings: front (low z), right, back, left.</summary>
    public Mason Walls(Rect plan, float bottom, float height, Opening[] front, Opening[] right, Opening[] back, Opening[] left)
    {
        Vector2 a = new(plan.X, plan.Y), b = new(plan.Right, plan.Y), c = new(plan.Right, plan.Top), d = new(plan.X, plan.Top);
        return Wall(b, a, bottom, height, front).Wall(c, b, bottom, height, right).Wall(d, c, bottom, height, back).Wall(a, d, bottom, height, left);
    }

    /// <summary>Builds a floor or flat roof with an optional hole.</summary>
    public Mason Floor(Rect plan, float top, float thick, Swatch color, Rect? hole = null)
    {
        if (hole is not { } h)
            return Slab(plan);
        Slab(new Rect(plan.X, plan.Y, plan.Width, h.Y - plan.Y));
        Slab(new Rect(plan.X, h.Top, plan.Width, plan.Top - h.Top));
        Slab(new Rect(plan.X, h.Y, h.X - plan.X, h.Height));
        return Slab(new Rect(h.Right, h.Y, plan.Right - h.Right, h.Height));

        Mason Slab(Rect r) => r.Width < 0.02f || r.Height < 0.02f ? this : Block(Box(r.Width, thick, r.Height, color)
            .Move(r.Center.X, top - thick / 2, r.Center.Y));
    }

    /// <summary>Builds stairs, with a ramp for feet and wheels.</summary>
    public Mason Stairs(Vector3 foot, float width, float height, float run, Swatch color, float yaw = 0)
    {
        var steps = (int)MathF.Round(height / 0.2f);
        var stairs = new Solid();
        for (var i = 0; i < steps; i++)
            stairs.Add(Box(width, height / steps * 1.5f, run / steps, color).Move(0, height / steps * (i + 0.25f), run / steps * (i + 0.5f)));
        shell.Add(stairs.Turn(0, yaw, 0).Move(foot));
        var length = MathF.Sqrt(height * height + run * run);
        var pitch = -MathF.Atan2(height, run) * Maths.RadiansToDegrees;
        var center = new Vector3(0, height / 2, run / 2) + Vector3.Transform(new Vector3(0, -0.1f, 0), Maths.FromAngles(pitch, 0, 0));
        Collide(Vector3.Transform(center, Maths.FromAngles(0, yaw, 0)) + foot, new Vector3(width, 0.2f, length), yaw, pitch);
        return this;
    }

    /// <summary>Builds a roof of two slopes with their ridge along x, with rows of tiles, and the walls that close the ends.</summary>
    public Mason Gable(Rect plan, float eaves, float rise, Swatch roof, Swatch dark, float overhang = 0.45f)
    {
        var half = plan.Height / 2;
        var slope = MathF.Atan2(rise, half) * Maths.RadiansToDegrees;
        var length = MathF.Sqrt(rise * rise + half * half) + overhang;
        var width = plan.Width + overhang * 2;
        foreach (var side in new[] { -1, 1 })
        {
            var turn = Maths.FromAngles(side * slope, 0, 0);
            var outer = new Vector3(plan.Center.X, eaves + rise, plan.Center.Y);
            var middle = outer + Vector3.Transform(new Vector3(0, 0.06f, side * length / 2), turn);
            shell.Add(Box(width, 0.12f, length, roof).Turn(turn).Move(middle));
            Collide(middle, new Vector3(width, 0.12f, length), 0, side * slope);
            for (var row = 0.35f; row < length; row += 0.42f)
                details.Add(Box(width + 0.04f, 0.05f, 0.10f, row % 0.84f < 0.42f ? dark : roof).Move(0, 0.135f, side * row).Turn(turn).Move(outer));
        }
        shell.Add(Box(width + 0.06f, 0.14f, 0.30f, dark, 0.04f).Move(plan.Center.X, eaves + rise + 0.12f, plan.Center.Y));
        foreach (var x in new[] { plan.X, plan.Right })
            shell.Add(Plate(thickness, Outside, 0, (plan.Y, eaves), (plan.Top, eaves), (plan.Center.Y, eaves + rise - 0.02f))
                .Paint(Inside, face => MathF.Abs(face.Normal.X) > 0.5f && face.Normal.X > 0 != x > plan.Center.X).Move(x, 0, 0));
        return this;
    }

    private static float Longest(Face face) => face.Corners.Select((corner, i) => Vector3.Distance(corner, face.Corners[(i + 1) % face.Corners.Length])).Max();

    public Piece Build(string name, params IEnumerable<Piece> places)
    {
        // The dark undersides of sills and ledges are left out: from afar they would be rows of dashes, and from near nobody misses them.
        details.Remove(face => face.Normal.Y < -0.9f && face.Width < 0.45f);
        // Large faces are cut into small ones, for shade is stored at their corners only: long walls would smear it, and each panel beside
        // a window would look like a plate of its own.
        var far = shell.Copy();
        for (var pass = 0; pass < 3; pass++)
        {
            var large = new Solid();
            large.Faces.AddRange(shell.Faces.Where(face => Longest(face) > 1.7f));
            shell.Remove(face => Longest(face) > 1.7f).Add(large.Subdivide());
        }
        Occlusion.Bake([shell], 1.6f, 0.5f, ground: true);
        Occlusion.Bake([far], 1.6f, 0.5f, ground: true);
        Occlusion.FillRooms([shell, details, far], shell);
        if (lamps.Count > 0)
            Occlusion.Illuminate([shell, details, far], shell, lamps);
        return new Piece(name).With(new Piece("house", new Solid(shell, details, bulbs)), new Piece("house-lod1", far.Add(bulbs.Copy()))).With(colliders).With(places)
            .Shade(1.6f, 0.55f, ground: true);
    }
}
