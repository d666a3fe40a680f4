namespace Game;

public sealed partial class KestinInput
{
    /// <summary>The actions to which keys can be bound. Their numbers are saved in the player's key file.</summary>
    public enum KeyBinds
    {
        Horizontal, Vertical, Fire, Aim, Lean, Reload, Use, Crouch, Sprint, Jump,
        Weapon1, Weapon2, Weapon3, Weapon4, Weapon5, NextWeapon, OpenLoadout, Map, AimX, AimY,
        Kick, Slowmotion, CarSteer, CarThrottle, HeliPitch, HeliYaw, HeliRoll, HeliThrottle, PlanePitch, PlaneYaw,
        PlaneRoll, PlaneThrottle, PreviousWeapon, Call, SquadLeaderKit, Goggles, ThirdPersonToggle, Countermeasures, Scoreboard, Prone,
        FireMode, NextScope, PreviousScope, ScopeModifier, Console, ReloadScripts, AutoHover,
    }
}
