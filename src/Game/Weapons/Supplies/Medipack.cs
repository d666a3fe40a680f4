namespace Game;

/// <summary>A thrown box of bandages that heals the soldiers near it. The more it heals, the sooner it disappears.</summary>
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
