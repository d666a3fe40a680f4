using Forge.Models;
using static Forge.Models.Shapes;

namespace Forge.Graves;

/// <summary>
/// A coffin that comes upright out of the ground and falls apart to all sides, so that whoever stands in it can walk away in any direction.
/// </summary>
public static class Coffin
{
    private const float depth = 0.52f, framesPerSecond = 30, length = 7.7f, burst = 2.5f;
    /// <summary>Half of the coffin's width at some heights, from the feet to the head.</summary>
    private static readonly (float X, float Y)[] outline = [(0.27f, 0), (0.43f, 1.45f), (0.29f, 2.05f)];
    /// <summary>The boards that fall, with the edge that each turns about and its angles about x and about z.</summary>
    private static readonly (string Name, Vector3 Foot, float Pitch, float Roll)[] boards =
        [("lid", new(0, 0, depth / 2), 94, 0), ("back", new(0, 0, -depth / 2), -88, 0), ("left", new(-outline[0].X, 0, 0), 0, 86), ("right", new(outline[0].X, 0, 0), 0, -91)];

    public static Piece Build()
    {
        var lid = new Solid(Front(0.05f, Palette.WoodDark), Box(0.07f, 1.5f, 0.03f, Palette.WoodGray, 0.006f).Move(0, 1.0f, 0.03f), Box(0.46f, 0.07f, 0.03f, Palette.WoodGray, 0.006f).Move(0, 1.4f, 0.032f));
        foreach (var (x, y) in outline[..2])
            lid.Add(Box(0.04f, 0.04f, 0.02f, Palette.Rust).Move(x - 0.06f, y + 0.06f, 0.032f).WithMirror());
        // A fire inside, which glows around the edge of the lid.
        lid.Add(Front(0.015f, Palette.Lamp).Scale(1.07f, 1.015f, 1).Move(0, 0, -0.035f).Material("ember"));
        var side = new Solid();
        for (var i = 0; i < 2; i++)
        {
            var (from, to) = (new Vector3(outline[i].X, outline[i].Y, 0), new Vector3(outline[i + 1].X, outline[i + 1].Y, 0));
            side.Add(Box(0.045f, Vector3.Distance(from, to), depth, i == 0 ? Palette.WoodDark : Palette.Bark, 0.01f).Turn(Upright(to - from)).Move((from + to) / 2 - new Vector3(outline[0].X, 0, 0)));
        }
        var shapes = new[] { lid, Front(0.04f, Palette.BarkDark), side.Copy().Flip(), side };
        return new Piece("coffin").With(new Piece("grave", Box(0.5f, 0.04f, depth, Palette.BarkDark)).With(boards.Zip(shapes, (board, shape) => new Piece(board.Name, shape).At(board.Foot)))).Shade(0.4f, 0.6f);
    }

    /// <summary>The coffin comes up, somebody knocks from inside, it falls apart and sinks back into the earth.</summary>
    public static AnimationClip Rise()
    {
        var times = Enumerable.Range(0, (int)(length * framesPerSecond) + 1).Select(i => i / framesPerSecond).ToArray();
        return new AnimationClip
        {
            Name = "rise", Length = length,
            Tracks = [
                new BoneTrack { Bone = "grave", PositionTimes = times, Positions = [.. times.Select(time => new Vector3(0, Height(time), 0))], RotationTimes = times, Rotations = [.. times.Select(Shaken)] },
                .. boards.Select((board, i) => new BoneTrack { Bone = board.Name, RotationTimes = times, Rotations = [.. times.Select(time => Maths.FromAngles(Fallen(time, i) * board.Pitch, 0, Fallen(time, i) * board.Roll))] }),
            ],
        };

        // The coffin rises in four pushes.
        static float Height(float time)
        {
            var pushes = Math.Clamp(time / 0.5f, 0, 4);
            var risen = (MathF.Floor(pushes) + Maths.SmoothStep(0, 1, Math.Clamp((pushes - MathF.Floor(pushes)) * 1.7f, 0, 1))) / 4;
            return -2.3f * (1 - risen) - 0.5f * Math.Clamp((time - 6.2f) / (length - 6.2f), 0, 1);
        }

        static Quaternion Shaken(float time)
        {
            var strength = time < burst ? 1 + 2 * Math.Clamp(time - 2, 0, 0.5f) : 0;
            return Maths.FromAngles(strength * 1.6f * MathF.Sin(time * 31), strength * 2 * MathF.Sin(time * 17), strength * 1.8f * MathF.Sin(time * 23));
        }

        // Each board hits the ground and jumps once.
        static float Fallen(float time, int board)
        {
            var t = (time - burst - 0.04f * board) / 0.42f;
            return t <= 0 ? 0 : t < 1 ? t * t : 1 - 0.07f * MathF.Max(0, MathF.Sin((t - 1) * 5)) * (t < 1.63f ? 1 : 0);
        }
    }

    private static Solid Front(float thickness, Swatch color)
    {
        (float, float)[] half = [.. outline.Select(point => (point.X, point.Y))];
        return Plate(thickness, color, 0.01f, [.. half, .. half.Reverse().Select(point => (-point.Item1, point.Item2))]).Turn(0, 90, 0);
    }
}
