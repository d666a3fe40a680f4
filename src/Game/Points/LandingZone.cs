namespace Game;

/// <summary>Where boats put men ashore for a spawn point. It is as wide as its object, and ahead lies the way inland.</summary>
public sealed class LandingZone : Component
{
    /// <summary>Maps cannot name one: there the zone serves the nearest point.</summary>
    public SpawnPoint? target;

    /// <summary>Another place of the beach each time.</summary>
    public Vector3 GetLandingPoint() => Transform.ToWorldPoint(new Vector3(Dice.Game.Range(-0.5f, 0.5f), 0, 0));

    /// <summary>The zone itself is only for the level's maker to see.</summary>
    protected override void OnCreated()
    {
        var zone = Get<Renderer>();
        if (zone)
            zone.Enabled = false;
    }

    protected override void OnStarted()
    {
        if (!target)
            target = Scenes.FindAll<SpawnPoint>().MinBy(point => Vector3.Distance(point.Transform.Position, Transform.Position));
        if (target && target.Object.IsActive)
            target.AddLandingZone(this);
    }
}
