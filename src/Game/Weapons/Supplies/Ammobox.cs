namespace Game;

/// <summary>A thrown box with rounds for everybody near it.</summary>
public sealed class Ammobox : SupplyBox
{
    protected override void Give(Actor actor) => actor.ResupplyAmmo();
}
