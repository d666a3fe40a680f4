namespace Game;

/// <summary>A shot that explodes when it passes close to a target. Meant for aircraft, which are hard to hit.</summary>
[UsedAgain, ForAuthors("Weapons and shots")]
public sealed class ProximityFuzeProjectile : ExplodingProjectile
{
    /// <summary>Distance in metres from its target at which the shot goes off, and by how much that distance varies at random.</summary>
    public float detonationDistance = 15, distanceWobbleGain = 1;
    /// <summary>Metres that the shot has to fly before anything sets it off, and after which it goes off by itself.</summary>
    public float armDistance = 10, autoExplodeDistance = 300;
    /// <summary>Whether every vehicle sets the shot off, not only the kinds in <c>allowedTargetTypes</c>.</summary>
    public bool allowAllTargets;
    public List<Actor.TargetType> allowedTargetTypes = [];

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!IsActiveAndEnabled)
            return;
        if (travelDistance > autoExplodeDistance)
            Burst(Transform.Position, detonationDistance, explodeBeside: true);
        else if (!MeetsVehicle() && allowedTargetTypes.Contains(Actor.TargetType.Infantry))
            MeetSoldiers();
    }

    private bool MeetsVehicle()
    {
        foreach (var vehicle in ActorManager.instance.vehicles)
            if ((allowAllTargets || allowedTargetTypes.Contains(vehicle.targetType)) && !(source && vehicle.SeatsActor(source)) && IsSetOffBy(vehicle.Transform.Position))
                return true;
        return false;
    }

    /// <summary>Explodes if any soldier is near, friends among them.</summary>
    private void MeetSoldiers()
    {
        foreach (var actor in ActorManager.instance.actors)
            if (!actor.dead && IsSetOffBy(actor.CenterPosition()))
                return;
    }

    /// <summary>
    /// Explodes if a target is near, and returns whether it did. Checks the whole way from the last frame to the next, as a fast shot would
    /// jump over its target.
    /// </summary>
    private bool IsSetOffBy(Vector3 target)
    {
        var step = velocity * Clock.FrameTime;
        var from = Transform.Position - step;
        var share = SMath.LineSegmentVsPointClosestT(from, from + 2 * step, target);
        var nearest = from + 2 * share * step;
        var distance = Vector3.Distance(nearest, target);
        if (share is <= 0 or >= 1 || travelDistance <= armDistance || distance >= detonationDistance)
            return false;
        Burst(nearest, distance, explodeBeside: false);
        return true;
    }

    private void Burst(Vector3 place, float spread, bool explodeBeside)
    {
        var ahead = velocity.Normalized();
        Transform.Position = place + ahead * (spread * distanceWobbleGain * Dice.Game.Range(-1f, 1f));
        if (Explode(explodeBeside ? Transform.Position : place, ahead) && firedByPlayer)
            MatchEvents.Raise(new PlayerScoredHit());
    }
}
