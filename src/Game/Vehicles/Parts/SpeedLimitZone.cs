namespace Game;

/// <summary>A box in which bots drive slower. Its size is the object's scale.</summary>
[ForAuthors("Levels")]
public sealed class SpeedLimitZone : Component
{
    /// <summary>The share of their usual speed at which they drive.</summary>
    public float speedMultiplier = 0.5f;

    protected override void OnEnabled() => Schedule(nameof(Register), Register, 0.1f);

    protected override void OnDisabled()
    {
        Cancel(nameof(Register));
        ActorManager.DropSpeedLimitZone(this);
    }

    public bool IsInside(Vector3 position)
    {
        var local = Vector3.Abs(Transform.ToLocalPoint(position));
        return local.X < 0.5f && local.Y < 0.5f && local.Z < 0.5f;
    }

    private void Register() => ActorManager.RegisterSpeedLimitZone(this);
}
