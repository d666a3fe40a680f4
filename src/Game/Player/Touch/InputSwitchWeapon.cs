namespace Game;

/// <summary>Stores the number of the weapon that the player has chosen on the touch screen.</summary>
public sealed class InputSwitchWeapon : SingletonComponent<InputSwitchWeapon>
{
    [State] public int switchIndex;

    public static int SwitchIndex
    {
        get => Instance is { IsAlive: true } control ? control.switchIndex : 0;
        set { if (Instance is { IsAlive: true } control) control.switchIndex = value; }
    }
}
