namespace Game;

/// <summary>
/// The order in which components are updated within a frame: lower numbers first, 0 for all whose order does not matter. The order of these
/// constants is essential: bots decide before their bodies move, weapons fire from where the hands are, and cameras move after what they
/// follow.
/// </summary>
public static class FrameOrder
{
    public const int GameManager = -100;
    /// <summary>When keys and mouse are read for the player's soldier.</summary>
    public const int Hands = -90;
    public const int Minds = -80;
    /// <summary>When the registry of soldiers is updated: which bots think in this frame, and who sees whom.</summary>
    public const int Registry = -70;
    public const int Actors = -60;
    public const int Weapons = -50;
    public const int Projectiles = -40;

    // The order of late frame calls, which run when the poses of this frame are known. Components that only follow others use 0.
    public const int LateRagdolls = -100;
    public const int LateActors = -90;
    public const int LatePlayer = -80;
    public const int LateRigs = -70;
    public const int LateVehicleCameras = -60;
    public const int LateMainCamera = 50;
    public const int LateHands = 100;
}
