/*
 * Builds the walker's model and works out the clips that move it. Model hangs a chain of leg, shin
 * and foot on either side of the body. Clip samples one gait over time: Foot gives the ankle's
 * place at a moment, and Bend turns that into pitches of thigh and shin. Model and clips share the
 * lengths below and the names of the pieces, which the tracks repeat as bones, so change both
 * together.
 */
using Forge.Models;
using static Forge.Models.Shapes;
using static Forge.Vehicles.Parts;

namespace Forge.Vehicles;

/// <summary>A vehicle on two long legs. Its steps are worked out from where the feet stand, so that none slides.</summary>
public static class Walker
{
    /// <summary>
    /// Thigh and shin add up to 2.24, more than the height of the hips, which leaves the knees room
    /// to bend and the feet room to stride.
    /// </summary>
    private const float hipHeight = 1.95f, ankleHeight = 0.2f, thigh = 1.08f, shin = 1.16f, aside = 0.62f;
    private const int framesPerStep = 12;

    public static Piece Model()
    {
        var paint = Palette.Yellow;
        var frame = new Solid(
            Box(1.0f, 0.14f, 1.5f, Palette.Coal, 0.03f).Move(0, 0.06f, 0), Box(0.96f, 0.5f, 0.62f, paint, 0.05f).Move(0, 0.4f, -0.62f), Box(0.6f, 0.05f, 0.4f, Palette.Slate, 0.01f).Move(0, 0.66f, -0.62f),
            Cushion(Palette.Leather).Move(0, 0.34f, 0.02f), Box(0.9f, 0.3f, 0.08f, paint, 0.03f).Turn(-12, 0, 0).Move(0, 0.26f, 0.78f),
            Rod(new(-0.9f, 0, 0), new(0.9f, 0, 0), 0.2f, Palette.Steel, 8),
            Pipe([new(0.46f, 0.12f, 0.72f), new(0.48f, 1.3f, 0.5f), new(0.48f, 1.42f, 0.2f), new(0.48f, 1.36f, -0.62f), new(0.46f, 0.6f, -0.8f)], _ => 0.06f, paint, 6).WithMirror(),
            Box(0.96f, 0.05f, 0.06f, paint, 0.01f).Move(0, 1.36f, 0.38f), Box(0.96f, 0.05f, 0.06f, paint, 0.01f).Move(0, 1.36f, -0.6f), Box(0.9f, 0.03f, 0.7f, Palette.Canvas, 0.01f).Move(0, 1.41f, -0.1f),
            Headlight(0.09f).Move(0.32f, 0.3f, 0.84f).WithMirror(), Rod(new(0.34f, 0.6f, -0.85f), new(0.36f, 1.15f, -0.95f), 0.07f, Palette.Rust, 6),
            Rod(new(0.3f, 0.12f, 0.5f), new(0.2f, 0.56f, 0.42f), 0.035f, Palette.Coal, 5).WithMirror(), Box(0.05f, 0.09f, 0.05f, Palette.Black, 0.015f).Move(0.2f, 0.6f, 0.415f).WithMirror(),
            Box(0.012f, 0.22f, 0.4f, Palette.White).Move(0.487f, 0.42f, -0.62f).WithMirror().Team());
        return new Piece("walker").With(new Piece("body", frame).At(0, hipHeight, 0).With(
                new Piece("grip-left").At(-0.2f, 0.6f, 0.4f), new Piece("grip-right").At(0.2f, 0.6f, 0.4f), Seat("seat-driver", 0, 0.34f, 0.08f), new Piece("exhaust").At(0.36f, 1.16f, -0.95f).Turned(-80, 180, 0),
                Leg("left", -aside), Leg("right", aside)))
            .Shade(0.7f, 0.55f, ground: true);
    }

    /// <summary>
    /// Places are given from the joint above, so the pieces nest. The sign of x pushes either leg
    /// outwards: 0.62 + 0.14 puts them at -0.76 and 0.76.
    /// </summary>
    private static Piece Leg(string side, float x)
    {
        var out_ = MathF.Sign(x);
        var upper = new Solid(LatheAhead(Palette.Coal, 10, (0.2f, -0.1f), (0.2f, 0.1f)).Turn(0, 90, 0), Rod(Vector3.Zero, new(0, -thigh, 0), 0.2f, Palette.Yellow, 6, 0.15f), Rod(new(0, -0.15f, 0.14f), new(0, -thigh + 0.1f, 0.1f), 0.06f, Palette.Steel, 6));
        var lower = new Solid(LatheAhead(Palette.Coal, 10, (0.14f, -0.1f), (0.14f, 0.1f)).Turn(0, 90, 0), Rod(Vector3.Zero, new(0, -shin, 0), 0.15f, Palette.Yellow, 6, 0.1f), Rod(new(0, -0.1f, -0.11f), new(0, -shin + 0.2f, -0.08f), 0.05f, Palette.Steel, 6));
        var foot = new Solid(Ball(0.1f, Palette.Coal), Rod(Vector3.Zero, new(0, -0.12f, 0), 0.12f, Palette.Coal, 6));
        // Three toes ahead and a shorter one behind. Moving comes before turning, so they fan out
        // around the ankle; their undersides lie ankleHeight below it.
        foreach (var yaw in new[] { -32, 0, 32, 180 })
            foot.Add(Box(0.13f, 0.08f, yaw == 180 ? 0.3f : 0.46f, Palette.Slate, 0.02f).Move(0, -ankleHeight + 0.04f, yaw == 180 ? 0.17f : 0.25f).Turn(0, yaw, 0));
        return new Piece("leg-" + side, upper).At(x + out_ * 0.14f, 0, 0).With(new Piece("shin-" + side, lower).At(0, -thigh, 0).With(new Piece("foot-" + side, foot).At(0, -shin, 0)));
    }

    public static IEnumerable<AnimationClip> Clips() =>
    [
        Clip("stand", 3, 0, 0, 0), Clip("walk", 1.1f, 2.6f, 0, 0.6f), Clip("run", 0.78f, 5.2f, 0, 0.46f), Clip("back", 1.1f, -1.7f, 0, 0.6f),
        Clip("turn-left", 0.9f, 0, -62, 0.55f), Clip("turn-right", 0.9f, 0, 62, 0.55f),
    ];

    /// <param name="speed">Metres a second ahead.</param>
    /// <param name="turn">Degrees a second to the right.</param>
    /// <param name="onGround">Share of the time that each foot stands.</param>
    private static AnimationClip Clip(string name, float length, float speed, float turn, float onGround)
    {
        // 25 keys, both ends included: the last repeats the pose of the first, so the loop closes
        // without a jump.
        var times = Enumerable.Range(0, 2 * framesPerStep + 1).Select(i => i * length / (2 * framesPerStep)).ToArray();
        var clip = new AnimationClip { Name = name, Length = length, Loops = true, Velocity = new(0, 0, speed), TurnSpeed = turn };
        var sway = speed == 0 && turn == 0 ? 0.015f : 0.06f;
        var lean = speed * 1.4f;
        // The hips go down as a foot takes the weight, and over to its side.
        var heights = times.Select(time => hipHeight - 0.1f + sway * MathF.Cos(2 * MathF.Tau * time / length)).ToArray();
        clip.Tracks = [new() { Bone = "body", RotationTimes = times, Rotations = [.. times.Select(time => Maths.FromAngles(lean, 0, onGround == 0 ? 0 : 2.5f * MathF.Sin(MathF.Tau * time / length)))],
            PositionTimes = times, Positions = [.. heights.Select(height => new Vector3(0, height, 0))] }, .. Leg("left", -1, 0), .. Leg("right", 1, 0.5f)];
        return clip;

        // The legs run half a loop apart. Standing for 0.6 of it, as in the walk, both feet share
        // the ground twice for 0.1; at 0.46, as in the run, both are twice in the air for 0.04.
        IEnumerable<BoneTrack> Leg(string side, int sign, float phase)
        {
            // In a turn to the right the left foot has the longer way, so its pace rises and that
            // of the right foot falls.
            var pace = speed - turn * Maths.DegreesToRadians * sign * aside;
            var angles = times.Select((time, i) => Bend(Foot(pace, (time / length + phase) % 1), heights[i])).ToArray();
            // Takes off the pitch that the thigh inherits from the leaning body.
            yield return Track("leg-" + side, angle => angle.Thigh - lean);
            yield return Track("shin-" + side, angle => angle.Shin);
            // Undoes the pitch of thigh and shin together, which keeps the sole level.
            yield return Track("foot-" + side, angle => -angle.Thigh - angle.Shin);

            BoneTrack Track(string bone, Func<(float Thigh, float Shin), float> pitch) => new() { Bone = bone, RotationTimes = times, Rotations = [.. angles.Select(angle => Maths.FromAngles(pitch(angle), 0, 0))] };
        }

        // Place of the ankle: metres ahead of the hip and above the ground.
        Vector2 Foot(float pace, float phase)
        {
            // Without this a standing walker would lift its feet, since no phase is below 0.
            if (onGround == 0)
                return new(0.1f, ankleHeight);
            // The foot must go back under the body as fast as the body goes ahead. Walking: 2.6 *
            // 1.1 * 0.6 / 2 = 0.858, so it covers 1.716 in 0.66 seconds, which is 2.6 a second.
            var half = pace * length * onGround / 2;
            if (phase < onGround)
                return new(Maths.Lerp(half, -half, phase / onGround), ankleHeight);
            // The rest of the loop as 0 to 1. The curve below starts and ends gently, and the foot
            // is highest halfway.
            var t = (phase - onGround) / (1 - onGround);
            return new(Maths.Lerp(-half, half, t * t * (3 - 2 * t)), ankleHeight + 0.42f * MathF.Sin(MathF.PI * t));
        }
    }

    /// <summary>Pitch of thigh and shin that bring the ankle to its place. The knees bend backwards, like those of birds.</summary>
    private static (float Thigh, float Shin) Bend(Vector2 ankle, float hip)
    {
        var (ahead, down) = (ankle.X, hip - ankle.Y);
        // Kept just short of a straight leg, because Acos gives NaN for a ratio beyond 1. An ankle
        // further off is approached in the same direction.
        var reach = MathF.Min(MathF.Sqrt(ahead * ahead + down * down), thigh + shin - 0.01f);
        // Law of cosines on the triangle of hip, knee and ankle. With the ankle 0.1 ahead and
        // 1.665 down, reach is 1.668, atHip about 43.7, atKnee 96.2 and way 3.4, which gives a
        // thigh of 40.3 and a shin of -83.8.
        var atHip = MathF.Acos((thigh * thigh + reach * reach - shin * shin) / (2 * thigh * reach)) * Maths.RadiansToDegrees;
        var atKnee = MathF.Acos((thigh * thigh + shin * shin - reach * reach) / (2 * thigh * shin)) * Maths.RadiansToDegrees;
        var way = MathF.Atan2(ahead, down) * Maths.RadiansToDegrees;
        // A positive pitch swings hanging parts backwards.
        return (atHip - way, atKnee - 180);
    }
}
