namespace Game;

/// <summary>
/// The state of the player's controls in one place: walking, firing, aiming and the like. It is the same whether he touches a screen or
/// uses keys and mouse.
/// </summary>
public static class PlayerOperation
{
    public static float StickX => InputJoyStick.ins is { IsAlive: true } stick ? stick.mStickX : 0;
    public static float StickY => InputJoyStick.ins is { IsAlive: true } stick ? stick.mStickY : 0;
    public static bool IsFirePressed { get => InputFire.IsPressed; set => InputFire.IsPressed = value; }
    public static bool IsFireStarePressed { get => InputFireStare.isPressed; set => InputFireStare.isPressed = value; }
    public static bool IsRunPressed { get => InputRun.IsPressed; set => InputRun.IsPressed = value; }
    public static bool IsSquatPressed { get => InputSquat.IsPressed; set => InputSquat.IsPressed = value; }
    public static bool IsCreepPressed { get => InputCreep.IsPressed; set => InputCreep.IsPressed = value; }
    public static bool IsJumpPressed { get => InputJump.IsPressed; set => InputJump.IsPressed = value; }
    public static bool IsReloadPressed { get => InputReload.IsPressed; set => InputReload.IsPressed = value; }

    /// <summary>Ends crawling, crouching, running and aiming when the player dies.</summary>
    public static void Die()
    {
        if (InputCreep.ins)
            InputCreep.ins.ForceEnd();
        if (InputSquat.ins)
            InputSquat.ins.ForceEnd();
        if (InputRun.ins)
            InputRun.ins.ForceEndStare();
        InputFireStare.ForceEndStare();
        AdMgrHelper.ShowADGeneral(ConfigDyncmicClient.ins.EnableADBattleDie);
    }
}
