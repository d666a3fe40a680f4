using static Game.KestinInput;

namespace Game;

/// <summary>
/// Shows which keys fly an aircraft, followed by what tilts it: the mouse if the player looks around with it, else the keys that he has bound to
/// tilting.
/// </summary>
public sealed class PilotSign : KeySign
{
    /// <summary>The text shown when the mouse tilts the aircraft.</summary>
    public string cnMouse = "鼠标 倾斜", enMouse = "mouse tilts";

    protected override void OnCreated() => together = [KeyBinds.AimX, KeyBinds.HeliRoll, KeyBinds.HeliPitch];

    protected override string KeysOfAll()
    {
        if (GetInput(KeyBinds.AimX).IsMouseAxis())
            return GameManager.Localized(cnMouse, enMouse);
        var hands = Join(KeyBinds.HeliRoll, KeyBinds.HeliPitch);
        return GameManager.Localized($"{hands} 倾斜", $"{hands} to tilt");
    }
}
