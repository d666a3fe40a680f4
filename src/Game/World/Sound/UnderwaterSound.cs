namespace Game;

/// <summary>Plays its sound while the listener's head is under water.</summary>
public sealed class UnderwaterSound : FadingSound
{
    protected override float Share() => AudioListener.Current is { IsAlive: true } ears && WaterLevel.IsInWater(ears.Transform.Position) ? 1 : 0;
    protected override float Haste => 4;
}
