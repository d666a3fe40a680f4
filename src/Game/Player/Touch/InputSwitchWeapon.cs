namespace Game;

/// <summary>Remembers the weapon that was chosen by touch.</summary>
public sealed class InputSwitchWeapon : SingletonComponent<InputSwitchWeapon>
{
    [State] public int switchIndex;

    public static int SwitchIndex
    {
        get => Instance is { IsAlive: true } control ? control.switchIndex : 0;
        set { if (Instance is { IsAlive: true } control) control.switchIndex = value; }
    }
}
