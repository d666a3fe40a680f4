namespace Game;

/// <summary>A place on the shore where boats land men for a spawn point. It is as wide as its object, whose z axis points inland.</summary>
[ForAuthors("Levels")]
public sealed class LandingZone : Component
{
    /// <summary>The point that the zone serves. Map files cannot name it; there it is the nearest point.</summary>
    public SpawnPoint? target;

    /// <summary>A random place along the beach.</summary>
    public Vector3 GetLandingPoint() => Transform.ToWorldPoint(new Vector3(Dice.Game.Range(-0.5f, 0.5f), 0, 0));

    /// <summary>Hides the zone, which only the level's maker needs to see.</summary>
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
