namespace Game;

/// <summary>Rounds for everybody.</summary>
public sealed class Ammobox : SupplyBox
{
    protected override void Give(Actor actor) => actor.ResupplyAmmo();
}
