namespace Game;

/// <summary>Shows its object instead of the choice of weapons, on the screen where the player prepares to enter the battle.</summary>
[ForAuthors("Trials")]
public sealed class TestOverrideSpawnUI : Component
{
    protected override void OnStarted() => Schedule(nameof(Override), Override, 0.5f);

    private void Override()
    {
        Log.Info("Override");
        if (LoadoutUi.instance)
            LoadoutUi.instance.SetLoadoutOverride(Object);
    }
}
