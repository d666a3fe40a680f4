namespace Game;

/// <summary>The touch button for aiming: the player looks through the sights until it is pressed again.</summary>
public sealed class InputFireStare : TouchButton
{
    /// <summary>Whether the player aims. All controls that aim set this flag.</summary>
    public static new bool isPressed;

    protected override int AdPlace => ConfigDyncmicClient.ins.EnableADBattleUIAim;

    public override void OnPointerDown(PointerEvent pointer)
    {
        AskForAd();
        isPressed = !isPressed;
    }

    public override void OnPointerUp(PointerEvent pointer) { }
    protected override void OnDisabled() => ForceEndStare();
    public static void ForceEndStare() => isPressed = false;

    [ResetsStatics]
    private static void Reset() => isPressed = false;
}
