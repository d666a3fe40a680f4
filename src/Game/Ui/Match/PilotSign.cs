using static Game.KestinInput;

namespace Game;

/// <summary>
/// The keys of an aircraft, and behind them what tilts it: the mouse while the player looks around with it, otherwise what he has bound to that.
/// </summary>
public sealed class PilotSign : KeySign
{
    /// <summary>How the mouse does it.</summary>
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
