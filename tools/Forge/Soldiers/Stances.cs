namespace Forge.Soldiers;

/// <summary>The postures that most movements start from.</summary>
public static class Stances
{
    private const float sole = Skeleton.Ankle;

    /// <summary>Standing upright with both hands on a long weapon, ready but at ease.</summary>
    public static readonly Posture Ready = new()
    {
        Hips = new(0, Skeleton.HipHeight - 0.035f, -0.01f),
        HipsTurn = new(2, 16, 0),
        Chest = new(4, -8, 0),
        LeftFoot = new(-0.125f, sole, 0.13f), LeftFootTurn = new(0, -4, 0),
        RightFoot = new(0.135f, sole, -0.14f), RightFootTurn = new(0, 34, 0),
        LeftKnee = new(-0.15f, 0, 1), RightKnee = new(0.45f, 0, 1),
        Weapon = new(0.13f, 0.03f, 0.26f), WeaponTurn = new(22, -24, 0), Support = new(0, 0.045f, 0.30f),
        LeftHand = new(-0.27f, -0.22f, 0.10f), RightHand = new(0.27f, -0.22f, 0.10f),
        LeftElbow = new(-0.5f, -1, -0.25f), RightElbow = new(0.75f, -0.8f, -0.45f),
    };

    /// <summary>Aiming: the butt at the shoulder, the eye behind the sight.</summary>
    public static readonly Posture Aim = Ready with
    {
        Chest = new(5, -6, 0), Head = new(4, 0, 9), Level = 1,
        Weapon = new(0.115f, 0.205f, 0.315f), WeaponTurn = default, LeftElbow = new(-0.45f, -1, 0), RightElbow = new(0.95f, -0.75f, -0.1f), Shrug = 0.012f,
    };

    /// <summary>Walking when no enemy is near: the muzzle points down across the body.</summary>
    public static readonly Posture Relaxed = Ready with
    {
        Chest = new(1, -10, 0), Weapon = new(0.16f, -0.07f, 0.20f), WeaponTurn = new(38, -38, -14), LeftElbow = new(-0.6f, -1, -0.3f),
        RightElbow = new(0.6f, -0.8f, -0.7f),
    };

    /// <summary>Running far: the weapon is upright before the chest.</summary>
    public static readonly Posture Port = Ready with
    {
        Weapon = new(0.17f, -0.05f, 0.24f), WeaponTurn = new(-34, -52, 8), LeftElbow = new(-0.8f, -0.7f, -0.2f), RightElbow = new(0.8f, -0.6f, -0.6f),
    };

    /// <summary>Kneeling on the right knee.</summary>
    public static readonly Posture Kneel = Ready with
    {
        Hips = new(0.015f, 0.50f, -0.13f), HipsTurn = new(6, 14, 0), Chest = new(9, -8, 0),
        LeftFoot = new(-0.13f, sole, 0.27f), RightFoot = new(0.14f, 0.13f, -0.42f), RightFootTurn = new(62, 8, 0),
        LeftKnee = new(-0.25f, 0.2f, 1), RightKnee = new(0.25f, -0.5f, 1),
    };

    /// <summary>Lying on the belly, propped on the elbows.</summary>
    public static readonly Posture Prone = Ready with
    {
        Hips = new(0, 0.145f, -0.12f), HipsTurn = new(86, 0, 0), Chest = new(-26, 0, 0), Head = new(-4, 0, 0),
        LeftFoot = new(-0.21f, 0.075f, -0.93f), LeftFootTurn = new(128, -22, 0), RightFoot = new(0.21f, 0.075f, -0.93f), RightFootTurn = new(128, 22, 0),
        LeftKnee = new(-0.5f, -1, 0), RightKnee = new(0.5f, -1, 0),
        Level = 1, Weapon = new(0.10f, 0.02f, 0.44f), WeaponTurn = default, LeftElbow = new(-0.8f, -1, 0), RightElbow = new(1, -0.9f, 0),
        LeftHand = new(-0.2f, -0.18f, 0.45f), RightHand = new(0.2f, -0.18f, 0.45f),
    };

    /// <summary>Lying on the back, with the limbs where they fell.</summary>
    public static readonly Posture Supine = Ready with
    {
        Hips = new(0, 0.13f, 0), HipsTurn = new(-88, 0, 0), Chest = new(4, 0, 0), Head = new(-72, 12, 0),
        LeftFoot = new(-0.20f, 0.10f, 0.80f), LeftFootTurn = new(-62, -30, 0), RightFoot = new(0.15f, 0.09f, 0.72f), RightFootTurn = new(-58, 30, 0),
        LeftKnee = new(-0.3f, 1, 0), RightKnee = new(0.3f, 1, 0),
        LeftFree = 1, Level = 1, LeftHand = new(-0.55f, -0.06f, -0.05f), Weapon = new(0.50f, -0.04f, 0.14f), WeaponTurn = new(0, 24, 84),
        LeftElbow = new(-0.4f, 0.2f, 1), RightElbow = new(0.4f, 0.2f, 1),
    };

    /// <summary>Sitting on a seat at height 0.</summary>
    public static readonly Posture Sit = Ready with
    {
        Hips = new(0, 0.12f, 0), HipsTurn = new(-6, 0, 0), Chest = new(4, 0, 0), Head = default,
        LeftFoot = new(-0.12f, -0.36f, 0.48f), RightFoot = new(0.12f, -0.36f, 0.48f), LeftFootTurn = new(0, -6, 0), RightFootTurn = new(0, 6, 0),
        LeftKnee = new(-0.15f, 1, 0.6f), RightKnee = new(0.15f, 1, 0.6f),
        LeftFree = 1, RightFree = 1, LeftHand = new(-0.15f, -0.14f, 0.37f), RightHand = new(0.15f, -0.14f, 0.37f), LeftElbow = new(-0.7f, -1, -0.3f),
        RightElbow = new(0.7f, -1, -0.3f),
    };
}
