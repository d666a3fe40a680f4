/*
 * Lists the clips for moving on foot, built in three ways. Standing, jumping and landing are keyed
 * postures, while strolling, walking and running are gaits spread over eight directions by
 * Moves.Around. The sprint is a single gait straight ahead with a further layer that swings the
 * weapon. The posture helpers start from a shared stance and change their own copy, as Posture is
 * a struct.
 */
namespace Forge.Soldiers;

/// <summary>Standing, walking, running, sprinting and jumping.</summary>
public static class OnFoot
{
    /// <summary>
    /// A looping move with several keys must end on the posture it began with, as "stand-idle" does
    /// at 0 and 9 s. The length given to Breathing must equal the move's own, or its sway would not
    /// close.
    /// </summary>
    public static IEnumerable<Move> All =>
    [
        new Move("stand", 7, loops: true).Key(0, Stances.Ready).Breathing(7),
        new Move("stand-idle", 9, loops: true).Key(0, LookAbout(0)).Key(2.6f, LookAbout(1)).Key(4, LookAbout(0.9f)).Key(6.4f, LookAbout(-1))
            .Key(9, LookAbout(0)).Breathing(9),
        .. Moves.Around("stroll", 0.8f, Stances.Ready, way => new Gait(way, 1.2f, 0.64f, 0.055f, 0.03f, 0.012f) { Lean = 1, Swing = 5 }),
        .. Moves.Around("walk", 1.5f, Stances.Ready, way => new Gait(way, 0.98f, 0.60f, 0.07f, 0.035f, 0.016f) { Lean = 3, Swing = 6 }),
        .. Moves.Around("run", 3.6f, Stances.Ready,
            way => new Gait(way, 0.70f, 0.37f, 0.20f, 0.085f, 0.026f) { Lean = 9, Width = 0.06f, Swing = 9, Ahead = -0.07f }),
        Sprint("sprint", 6.2f),
        new Move("jump", 0.9f)
            .Key(0, Stances.Ready).Key(0.14f, Duck(0.20f, 0.55f)).Key(0.30f, Leap(0.06f, 0.5f)).Key(0.55f, Leap(0.24f, 1)).Key(0.9f, Leap(0.10f, 0.6f)),
        new Move("land", 0.45f).Key(0, Leap(0.05f, 0.4f)).Key(0.10f, Duck(0.24f, 0.8f)).Key(0.45f, Stances.Ready),
    ];

    /// <summary>Stands and looks about: the weight goes to one leg, then to the other.</summary>
    private static Posture LookAbout(float side)
    {
        var posture = Stances.Relaxed;
        posture.Hips += new Vector3(0.035f * side, -0.006f * MathF.Abs(side), 0);
        posture.HipsTurn += new Vector3(0, 5 * side, 2.5f * side);
        posture.Chest += new Vector3(0, 6 * side, -3 * side);
        // Set outright, not added to: the head's angles are seen from the model, so the turns of
        // hips and chest above do not add to these 34 degrees.
        posture.Head = new Vector3(2, 34 * side, 0);
        return posture;
    }

    private static Posture Duck(float depth, float arms)
    {
        var posture = Posture.Mix(Stances.Ready, Stances.Port, arms * 0.5f);
        posture.Hips += new Vector3(0, -depth, -depth * 0.35f);
        // The trunk bows further the deeper the hips sink: a depth of 0.20 puts them 0.20 m down
        // and 0.07 m back, and adds 18 degrees at the hips and 8 at the chest.
        posture.HipsTurn.X += depth * 90;
        posture.Chest.X += depth * 40;
        return posture;
    }

    /// <summary>In a jump the feet hang below the body, one knee ahead.</summary>
    private static Posture Leap(float tuck, float arms)
    {
        var posture = Posture.Mix(Stances.Ready, Stances.Port, arms);
        posture.Hips.Y += 0.04f;
        // Feet are placed from the model's origin, so a larger tuck draws them up towards the
        // hips: 0.24 puts the left ankle at 0.40 m and the right at 0.31 m.
        posture.LeftFoot = new Vector3(-0.11f, Skeleton.Ankle + tuck * 1.3f, 0.16f);
        posture.RightFoot = new Vector3(0.11f, Skeleton.Ankle + tuck * 0.9f, -0.20f);
        posture.LeftFootTurn = new Vector3(24, -4, 0);
        posture.RightFootTurn = new Vector3(46, 10, 0);
        return posture;
    }

    private static Move Sprint(string name, float speed)
    {
        var gait = new Gait(new Vector2(0, speed), 0.60f, 0.27f, 0.34f, 0.09f, 0.030f) { Lean = 17, Width = 0.045f, Swing = 13, Ahead = -0.13f };
        return Moves.Stride(name, gait, Stances.Port).Over((posture, time) =>
        {
            // The weapon swings across the chest against the legs.
            var swing = MathF.Cos(time / gait.Period * MathF.Tau);
            posture.Weapon += new Vector3(0.055f * swing, 0.02f * MathF.Abs(swing), 0.035f * swing);
            posture.WeaponTurn += new Vector3(0, 9 * swing, 7 * swing);
            posture.Head.X = 4;
            return posture;
        });
    }
}
