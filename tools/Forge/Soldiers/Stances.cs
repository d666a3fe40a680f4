namespace Forge.Soldiers;

/// <summary>The postures that most movements start from.</summary>
public static class Stances
{
    private const float sole = Skeleton.Ankle;

    /// <summary>Upright, both hands on a long weapon, ready but at ease.</summary>
    public static readonly Posture Ready = new()
    {
        Hips = new(0, Skeleton.HipHeight - 0.035f, -0.01f),
        HipsTurn = new(2, 14, 0),
        Chest = new(4, -4, 0),
        LeftFoot = new(-0.115f, sole, 0.13f), LeftFootTurn = new(0, -4, 0),
        RightFoot = new(0.125f, sole, -0.14f), RightFootTurn = new(0, 32, 0),
        LeftKnee = new(-0.15f, 0, 1), RightKnee = new(0.45f, 0, 1),
        Weapon = new(0.13f, 0.05f, 0.25f), WeaponTurn = new(24, -22, 0), Support = new(0, 0.035f, 0.30f),
        LeftHand = new(-0.26f, -0.25f, 0.10f), RightHand = new(0.26f, -0.25f, 0.10f),
        LeftWrist = new(0, 0, 0), RightWrist = new(0, 0, 0),
        LeftElbow = new(-0.45f, -1, -0.25f), RightElbow = new(0.75f, -0.8f, -0.45f),
    };

    /// <summary>The butt at the shoulder, the eye behind the sight.</summary>
    public static readonly Posture Aim = Ready with
    {
        HipsTurn = new(4, 24, 0), Chest = new(7, -12, 0), Head = new(7, 0, 7),
        Weapon = new(0.085f, 0.265f, 0.27f), WeaponTurn = new(-11, -12, 0), LeftElbow = new(-0.35f, -1, 0), RightElbow = new(0.95f, -0.6f, -0.2f), Shrug = 0.01f,
    };
}
