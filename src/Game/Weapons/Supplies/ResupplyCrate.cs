namespace Game;

/// <summary>A crate in the level that gives ammunition and health to soldiers who stand beside it.</summary>
public sealed class ResupplyCrate : Component
{
    private const float RESUPPLY_PERIOD_TIME = 3, HEALTH = 10;

    public float range = 3;

    protected override void OnEnabled() => Schedule(nameof(Resupply), Resupply, Dice.Game.Range(0, RESUPPLY_PERIOD_TIME), RESUPPLY_PERIOD_TIME);
    protected override void OnDisabled() => Cancel(nameof(Resupply));

    private void Resupply()
    {
        if (!ActorManager.instance)
            return;
        foreach (var actor in ActorManager.AliveActorsInRange(Transform.Position, range))
        {
            actor.ResupplyAmmo();
            actor.ResupplyHealth(HEALTH);
            actor.MarkAtResupplyCrate();
        }
    }
}
