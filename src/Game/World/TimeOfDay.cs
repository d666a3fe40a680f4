namespace Game;

/// <summary>Day and night of a level.</summary>
public sealed class TimeOfDay : Component
{
    public static TimeOfDay? instance;

    protected override void OnCreated() => instance = this;

    public void StartGame() { }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
