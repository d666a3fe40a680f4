namespace Game;

/// <summary>Switches its object off as soon as it comes to life: only authors see it.</summary>
public sealed class DeactivateIngame : Component
{
    protected override void OnCreated() => Object.SetActive(false);
}
