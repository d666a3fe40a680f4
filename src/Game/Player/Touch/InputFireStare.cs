namespace Game;

/// <summary>The touch button that looks through the sights until it is pressed again.</summary>
public sealed class InputFireStare : TouchButton
{
    /// <summary>The sights are at the eye; every control that aims sets the same flag.</summary>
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
