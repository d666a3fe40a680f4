/*
 * Lets scripts read who the player is and steer his soldier. Side and spectator state come from
 * GameManager and the soldier from ActorManager, while squad, movement, mouse look and render mode
 * go through the controller in Hands, which must exist by then.
 */
namespace Game;

/// <summary>The player: his soldier, his squad, his side and his controls.</summary>
[Proxy("Player")]
public static class WPlayerProxy
{
    private static FpsActorController Hands => FpsActorController.instance!;

    public static bool allowMouseLook { get => Hands.allowMouseLookTolvanscriptOverride; set => Hands.allowMouseLookTolvanscriptOverride = value; }
    public static WTeam team => (WTeam)GameManager.PlayerTeam();
    /// <summary>
    /// Side 0 gives 1 and side 1 gives 0. The clamp keeps other numbers within the two sides: -1
    /// would give 2, which becomes 1.
    /// </summary>
    public static WTeam enemyTeam => (WTeam)Math.Clamp(1 - GameManager.PlayerTeam(), 0, 1);
    public static bool isSpectator => GameManager.IsSpectating();
    public static bool nighvisionEnabled => NightVision.isEnabled;
    public static Actor? actor => ActorManager.instance.player;
    public static Squad? squad => Hands.playerSquad;
    public static bool actorIsGrounded => Hands.OnGround();
    /// <summary>Moves the player by this offset, in metres; walls stop him.</summary>
    public static void MoveActor(Vector3 delta) => Hands.controller.Move(delta);
    public static void ResetVelocity() => Hands.controller.ResetVelocity();
    public static void ResetSliding() => Hands.controller.ResetSliding();
    public static void SetFirstPersonRenderMode() => Hands.EnableFirstPersonRenderingMode();
    public static void SetThirdPersonRenderMode() => Hands.EnableThirdPersonRenderingMode();
}
