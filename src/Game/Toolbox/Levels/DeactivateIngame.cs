namespace Game;

/// <summary>For things that only authors see.</summary>
public sealed class DeactivateIngame : Component
{
    protected override void OnCreated() => Object.SetActive(false);
}
