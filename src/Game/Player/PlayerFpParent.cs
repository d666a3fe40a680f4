namespace Game;

/// <summary>Carries the player's eyes and weapon: sway, recoil, shaking.</summary>
public sealed class PlayerFpParent : Component
{
    public static PlayerFpParent? instance;

    protected override void OnCreated() => instance = this;

    public void ApplyScreenshake(float magnitude, int iterations) { }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
