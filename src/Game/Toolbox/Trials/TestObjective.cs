namespace Game;

/// <summary>Shows the player an objective to reach and one to spare, done and failed when this is switched off.</summary>
[ForAuthors("Trials")]
public sealed class TestObjective : Component
{
    private ObjectiveEntry? shoot, noShoot;

    protected override void OnStarted() => Schedule(nameof(Begin), Begin, 0.2f);

    private void Begin()
    {
        ScoreboardUi.activeScoreboardType = ScoreboardUi.ActiveScoreboardUI.Objective;
        shoot = ObjectiveUi.CreateObjective("Shoot", Transform);
        if (ActorManager.instance.actors.ElementAtOrDefault(1) is { IsAlive: true } second)
            noShoot = ObjectiveUi.CreateObjective("Don't shoot >:D", second.ragdoll.HumanBoneTransformAnimated(HumanBone.Chest));
    }

    protected override void OnDisabled()
    {
        if (shoot)
            shoot.SetCompleted();
        if (noShoot)
            noShoot.SetFailed();
    }
}
