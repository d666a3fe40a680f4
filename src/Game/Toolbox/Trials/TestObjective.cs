namespace Game;

/// <summary>
/// Shows the player two example objectives: a place to shoot at, and a soldier who must not be shot. When this component is switched off, the
/// first counts as done and the second as failed.
/// </summary>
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
