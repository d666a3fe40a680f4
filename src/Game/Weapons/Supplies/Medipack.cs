namespace Game;

/// <summary>A thrown box with bandages for everybody near it; the more it heals, the sooner it is used up.</summary>
public sealed class Medipack : SupplyBox
{
    private const float HEALTH = 10;

    public float reducedLifetimePerResupply = 5;

    protected override void Give(Actor actor)
    {
        if (actor.ResupplyHealth(HEALTH))
            expireTime -= reducedLifetimePerResupply;
    }
}
