/*
 * Turns one posture for each way of holding a weapon into a looping clip that only breathes.
 * Aiming postures vary the aiming stance, or the ready stance for things thrown and blades, and
 * those at ease vary the relaxed stance. Support places the left hand relative to the weapon,
 * unless LeftFree lets that hand go its own way.
 */
namespace Forge.Soldiers;

/// <summary>How the arms hold each kind of weapon, aiming and at ease. Weapons name their pose by its number here.</summary>
public static class Holds
{
    /// <summary>
    /// Support lies close to the origin of the weapon, so both hands close around the grip.
    /// </summary>
    private static readonly Posture pistol = Stances.Aim with
    {
        Weapon = new(0.03f, 0.255f, 0.50f), Support = new(-0.012f, -0.02f, 0.012f), LeftElbow = new(-0.8f, -1, 0), RightElbow = new(0.8f, -1, 0),
        Head = new(0, 0, 2), HipsTurn = new(2, 8, 0), Chest = new(5, -6, 0),
    };

    private static readonly Posture launcher = Stances.Aim with
    {
        Weapon = new(0.17f, 0.15f, 0.20f), Support = new(0, -0.01f, 0.19f), Head = new(0, 0, 4), RightElbow = new(0.8f, -1, 0.1f),
    };

    private static readonly Posture heavy = Stances.Aim with { Weapon = new(0.13f, 0.165f, 0.30f), Support = new(0, 0.03f, 0.28f),
        HipsTurn = new(4, 22, 0), Chest = new(9, -12, 0) };

    /// <summary>
    /// Its Support is used at ease too, so the left hand keeps its place on the weapon when it is
    /// lowered.
    /// </summary>
    private static readonly Posture compact = Stances.Aim with { Weapon = new(0.10f, 0.21f, 0.36f), Support = new(0, 0.03f, 0.185f) };

    /// <summary>Ready to throw: the right hand is drawn up beside the head, and the left one shows where it goes.</summary>
    private static readonly Posture thrown = Stances.Ready with
    {
        HipsTurn = new(0, 20, 0), Chest = new(0, 0, 0), Weapon = new(0.30f, 0.06f, 0.20f), WeaponTurn = new(-60, 10, 0), LeftFree = 1,
        LeftHand = new(-0.16f, 0.08f, 0.36f), LeftElbow = new(-0.9f, -0.8f, 0), RightElbow = new(0.8f, -1, -0.2f),
    };

    /// <summary>
    /// Static fields are set in the order in which they are written, so this one must stay below
    /// the posture it copies.
    /// </summary>
    private static readonly Posture blade = thrown with { Weapon = new(0.20f, 0.05f, 0.32f), WeaponTurn = new(-28, -18, 0),
        LeftHand = new(-0.16f, 0.06f, 0.26f) };

    /// <summary>
    /// Pistol and launcher repeat the Support of their aiming postures in numbers; change both
    /// together, or the left hand slides along the weapon between aiming and ease.
    /// </summary>
    public static IEnumerable<Move> All =>
    [
        Still("aim-rifle", Stances.Aim), Still("aim-pistol", pistol), Still("aim-launcher", launcher), Still("aim-heavy", heavy),
        Still("aim-thrown", thrown), Still("aim-blade", blade), Still("aim-short", compact),
        Still("ease-rifle", Stances.Relaxed), Still("ease-short", Stances.Relaxed with { Support = compact.Support }),
        Still("ease-pistol", Stances.Relaxed with { Weapon = new(0.13f, -0.10f, 0.26f), WeaponTurn = new(48, -14, 0), Support = new(-0.012f, -0.02f, 0.012f) }),
        Still("ease-launcher", Stances.Relaxed with { Weapon = new(0.20f, 0.04f, 0.18f), WeaponTurn = new(-22, -8, 0), Support = new(0, -0.01f, 0.19f) }),
        Still("ease-thrown",
            Stances.Relaxed with { Weapon = new(0.27f, -0.26f, 0.10f), WeaponTurn = new(70, 0, 0), LeftFree = 1, LeftElbow = new(-0.3f, -0.5f, -1),
                RightElbow = new(0.3f, -0.5f, -1) }),
    ];

    /// <summary>
    /// Breath and loop both last 7 seconds, so the breath ends where the next loop begins.
    /// </summary>
    private static Move Still(string name, Posture posture) => new Move(name, 7, loops: true).Key(0, posture).Breathing(7, 0.6f);
}
