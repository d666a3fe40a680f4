/*
 * Builds the hand movements of soldiers as timelines of posed keys. Each builder makes a Move with
 * a name and a length, then adds postures at rising times, the last one at the full length. The
 * postures are copies of the shared aim and ready, changed through "with", so one builder does not
 * disturb another. All gathers the private builders, while Kick stands apart and is asked for by
 * itself.
 */
namespace Forge.Soldiers;

/// <summary>What soldiers do with their hands: shooting, throwing, striking, giving signs and the like.</summary>
public static class Actions
{
    private static readonly Posture aim = Stances.Aim, ready = Stances.Ready;

    /// <summary>
    /// Each read runs the builders again and gives new moves. Flinch is built twice, once for each
    /// side.
    /// </summary>
    public static IEnumerable<Move> All => [Fire(), Throw(), Strike(), Draw(), Flinch("hurt-left", -1), Flinch("hurt-right", 1), .. Signs()];

    /// <summary>
    /// The weapon jumps back by 0.035 in the first 0.035 of the time and takes the other 0.185 to
    /// settle. It starts and ends in aim, so it joins an aiming soldier without a jump.
    /// </summary>
    private static Move Fire() => new Move("fire", 0.22f)
        .Key(0, aim)
        .Key(0.035f,
            aim with { Weapon = aim.Weapon + new Vector3(0, 0.008f, -0.035f), WeaponTurn = new(-3.5f, 0.8f, 0),
                Chest = aim.Chest + new Vector3(-2.5f, 1.5f, 0) })
        .Key(0.22f, aim);

    private static Move Throw()
    {
        // The right hand is not freed and no key places it, so the throwing arm is steered by
        // moving Weapon: its z goes from -0.20 behind the shoulder to 0.34 and then 0.46 in front.
        // The throw ends in this grip too, not in ready.
        var grip = ready with { LeftFree = 1, RightFree = 0, Weapon = new(0.22f, 0.02f, 0.24f), WeaponTurn = new(-50, 0, 0) };
        return new Move("throw", 1.15f)
            .Key(0, grip)
            .Key(0.42f,
                grip with { HipsTurn = new(-4, 42, 0), Chest = new(-10, 22, 6), Hips = grip.Hips + new Vector3(0.02f, -0.05f, -0.07f),
                    Weapon = new(0.34f, 0.34f, -0.20f), WeaponTurn = new(-110, 20, 0), LeftHand = new(-0.20f, 0.22f, 0.42f),
                    RightElbow = new(1, 0.1f, -0.6f), LeftElbow = new(-0.8f, -0.8f, 0) })
            .Key(0.60f,
                grip with { HipsTurn = new(6, 0, 0), Chest = new(10, -14, -4), Hips = grip.Hips + new Vector3(-0.02f, -0.05f, 0.08f),
                    Weapon = new(0.24f, 0.48f, 0.34f), WeaponTurn = new(-20, 0, 0), LeftHand = new(-0.28f, -0.02f, 0.20f),
                    RightElbow = new(1, 0.2f, 0.2f) })
            .Key(0.76f,
                grip with { HipsTurn = new(12, -16, 0), Chest = new(20, -28, -6), Hips = grip.Hips + new Vector3(-0.02f, -0.06f, 0.09f),
                    Weapon = new(-0.02f, -0.04f, 0.46f), WeaponTurn = new(60, -30, 0), LeftHand = new(-0.32f, -0.18f, 0.02f) })
            .Key(1.15f, grip);
    }

    /// <summary>A blow with the butt of the weapon, out of the hips.</summary>
    private static Move Strike() => new Move("melee", 0.75f)
        .Key(0, ready)
        .Key(0.20f,
            ready with { HipsTurn = new(0, 40, 0), Chest = new(0, 18, 0), Weapon = new(0.24f, 0.14f, 0.16f), WeaponTurn = new(-50, -40, 0),
                Hips = ready.Hips + new Vector3(0.01f, -0.03f, -0.04f) })
        .Key(0.33f,
            ready with { HipsTurn = new(6, -10, 0), Chest = new(14, -32, 0), Weapon = new(0.02f, 0.20f, 0.44f), WeaponTurn = new(-70, -120, 0),
                Support = new(0, 0.045f, 0.24f), Hips = ready.Hips + new Vector3(-0.01f, -0.04f, 0.08f) })
        .Key(0.45f,
            ready with { HipsTurn = new(6, -14, 0), Chest = new(14, -34, 0), Weapon = new(-0.02f, 0.14f, 0.40f), WeaponTurn = new(-60, -125, 0),
                Support = new(0, 0.045f, 0.24f), Hips = ready.Hips + new Vector3(-0.01f, -0.04f, 0.07f) })
        .Key(0.75f, ready);

    /// <summary>
    /// Starts with the weapon low and tipped by 74 degrees, and only the last key is ready.
    /// LeftFree falls from 1 to 0.6 on the way, so the left hand comes back gradually.
    /// </summary>
    private static Move Draw() => new Move("unholster", 0.55f)
        .Key(0, ready with { Weapon = new(0.26f, -0.20f, 0.10f), WeaponTurn = new(74, -10, 0), LeftFree = 1 })
        .Key(0.30f, ready with { Weapon = new(0.16f, 0.02f, 0.26f), WeaponTurn = new(10, -20, 0), LeftFree = 0.6f }).Key(0.55f, ready);

    public static readonly Vector3 Eye = new(0, Skeleton.HipHeight + 0.68f, 0.11f);

    /// <summary>A kick against doors and shins, seen only from the kicker's own eyes.</summary>
    public static Move Kick()
    {
        // Kick's middle keys all grow from this posture with the knee pulled up. The stretched
        // keys take their hips from ready again, so the pelvis goes from 0.05 behind ready to 0.06
        // in front of it.
        var drawn = ready with { Hips = ready.Hips + new Vector3(0, 0.02f, -0.05f), HipsTurn = new(-6, -10, 0), RightFoot = new(0.10f, 0.62f, 0.20f),
            RightFootTurn = new(20, 0, 0), RightKnee = new(0.1f, 1, 0.6f) };
        return new Move("kick", 0.6f).Key(0, ready with { RightFoot = new(0.12f, 0.20f, -0.10f), RightFootTurn = new(40, 0, 0) }).Key(0.12f, drawn)
            .Key(0.20f,
                drawn with { Hips = ready.Hips + new Vector3(0, 0.04f, 0.06f), HipsTurn = new(-20, -16, 0), RightFoot = new(0.04f, 1.34f, 0.74f),
                    RightFootTurn = new(-62, 0, 0) })
            .Key(0.28f,
                drawn with { Hips = ready.Hips + new Vector3(0, 0.04f, 0.06f), HipsTurn = new(-20, -16, 0), RightFoot = new(0.04f, 1.32f, 0.73f),
                    RightFootTurn = new(-62, 0, 0) })
            .Key(0.42f, drawn).Key(0.6f, ready with { RightFoot = new(0.12f, 0.16f, -0.16f), RightFootTurn = new(40, 0, 0) });
    }

    /// <summary>The soldier was hit: the shoulder on that side gives way. This is laid over other movements.</summary>
    private static Move Flinch(string name, int side)
    {
        // The sign of side mirrors sideways shift, yaw and roll, while the backward pitch and the
        // sinking stay the same. With side 1 the chest turns by (-9, 20, 8), with -1 by (-9, -20,
        // -8).
        var hit = ready with { HipsTurn = ready.HipsTurn + new Vector3(-3, 9 * side, 0), Chest = ready.Chest + new Vector3(-9, 20 * side, 8 * side),
            Head = new(12, 10 * side, 6 * side), Shrug = 0.02f, Hips = ready.Hips + new Vector3(-0.02f * side, -0.03f, -0.03f) };
        // The blow peaks at 0.08 and fades until 0.6. Beginning and end must be the same posture,
        // or the layer would leave a lasting offset behind.
        return new Move(name, 0.6f).Key(0, ready).Key(0.08f, hit).Key(0.24f, Posture.Mix(ready, hit, 0.6f)).Key(0.6f, ready).AsDifference();
    }

    private static IEnumerable<Move> Signs()
    {
        var sign = ready with { LeftFree = 1, LeftElbow = new(-1, -0.5f, 0) };
        // The chest follows a quarter of the head's yaw: -16 turns the head by -16 and the chest
        // by -4. The weapon stays as in ready, since only the left hand signals.
        Posture Hand(float x, float y, float z, float yaw = 0) => sign with { LeftHand = new(x, y, z), Head = new(-2, yaw, 0),
            Chest = ready.Chest + new Vector3(-2, yaw * 0.25f, 0) };
        yield return new Move("hail", 1.5f).Key(0, ready).Key(0.28f, Hand(-0.30f, 0.66f, 0.08f, -16)).Key(0.48f, Hand(-0.44f, 0.62f, 0.08f, -16))
            .Key(0.68f, Hand(-0.22f, 0.67f, 0.08f, -16)).Key(0.88f, Hand(-0.44f, 0.62f, 0.08f, -16)).Key(1.08f, Hand(-0.26f, 0.66f, 0.08f, -12))
            .Key(1.5f, ready);
        yield return Circle("regroup");
        yield return new Move("move", 1.3f).Key(0, ready).Key(0.30f, Hand(-0.26f, 0.52f, -0.10f, -6)).Key(0.52f, Hand(-0.16f, 0.30f, 0.56f))
            .Key(0.80f, Hand(-0.16f, 0.27f, 0.57f)).Key(1.3f, ready);
        yield return new Move("halt", 1.5f).Key(0, ready).Key(0.26f, Hand(-0.36f, 0.46f, 0.16f)).Key(0.32f, Hand(-0.36f, 0.49f, 0.16f))
            .Key(1.10f, Hand(-0.36f, 0.48f, 0.16f)).Key(1.5f, ready);
        yield return new Move("point", 1.4f).Key(0, ready).Key(0.30f, Hand(-0.14f, 0.26f, 0.56f, -6)).Key(1.0f, Hand(-0.14f, 0.26f, 0.57f, -6))
            .Key(1.4f, ready);

        Move Circle(string name)
        {
            var move = new Move(name, 1.8f).Key(0, ready);
            // Nine keys a quarter turn apart make two full circles, and the ninth is needed to
            // close the second. They run from 0.30 to 0.30 + 8 * 0.135 = 1.38, which leaves 0.42
            // for the way back to ready.
            for (var i = 0; i <= 8; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
                // The result of Key is dropped here, so this relies on Key adding to the move
                // itself.
                move.Key(0.30f + i * 0.135f, Hand(-0.22f + 0.10f * cos, 0.70f, 0.02f + 0.10f * sin));
            }
            return move.Key(1.8f, ready);
        }
    }
}
