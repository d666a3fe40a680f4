namespace Game;

/// <summary>The wind that a machine makes around itself: how strong it blows and how much it gusts.</summary>
public sealed class WindZone : Component
{
    public float windMain = 1, windTurbulence = 1;
}
