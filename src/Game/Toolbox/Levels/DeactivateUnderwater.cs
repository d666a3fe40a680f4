namespace Game;

/// <summary>Switches its object off at the start unless it is under water, for instance weeds that are scattered over land and sea.</summary>
[ForAuthors("Levels")]
public sealed class DeactivateUnderwater : Component
{
    /// <summary>Whether objects under water are switched off instead, and those on land stay.</summary>
    public bool invert;

    protected override void OnStarted() => Object.SetActive(WaterLevel.IsInWater(Transform.Position) != invert);
}
