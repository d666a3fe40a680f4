namespace Game;

/// <summary>Base of thrown boxes that supply the soldiers near them every three seconds. The box is set upright once it has landed.</summary>
public abstract class SupplyBox : RigidbodyProjectile
{
    private const float RESUPPLY_RATE = 3, RESUPPLY_RANGE = 6;

    /// <summary>Whether the box was set upright.</summary>
    [State] public bool IsComing;
    /// <summary>Metres by which the middle of the box rises when it is set upright.</summary>
    public float uprightHeight = 0.23f;

    protected override void OnStarted()
    {
        base.OnStarted();
        Schedule(nameof(Resupply), Resupply, RESUPPLY_RATE, RESUPPLY_RATE);
    }

    private void Resupply()
    {
        if (!IsComing)
        {
            IsComing = true;
            Transform.LocalRotation = Quaternion.Identity;
            Transform.LocalPosition += new Vector3(0, uprightHeight, 0);
        }
        var actors = ActorManager.instance.actors;
        for (var i = 0; i < actors.Count; i++)
            if (!actors[i].dead && Vector3.DistanceSquared(actors[i].Position(), Transform.Position) < RESUPPLY_RANGE * RESUPPLY_RANGE)
                Give(actors[i]);
    }

    protected abstract void Give(Actor actor);
}
