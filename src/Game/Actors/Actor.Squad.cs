namespace Game;

/// <summary>How a soldier gets credit for what he did, and gives hand signals to comrades.</summary>
public partial class Actor
{
    public void OnGotVehicleKill(bool disabled, Vehicle vehicle) => MatchEvents.Raise(new VehicleCredited(this, vehicle, disabled));
    public void OnGotFlagCapture() => MatchEvents.Raise(new FlagCredited(this));

    /// <summary>Keeps the animation of the player's comrades running even while he does not see them.</summary>
    public void OnJoinPlayerSquad() => animator.CullingMode = AnimatorCullingMode.AlwaysAnimate;
    public void OnDroppedFromSquad() => animator.CullingMode = AnimatorCullingMode.CullUpdateTransforms;

    public void EmoteSwing() => Sign("melee");
    public void EmoteHail() => Sign("hail");
    public void EmoteRegroup() => Sign("regroup");
    public void EmoteMove() => Sign("move");
    public void EmoteHalt() => Sign("halt");

    private void Sign(string trigger)
    {
        if (!dead && !ragdoll.IsRagdoll() && animator.Enabled)
            animator.SetTrigger(trigger);
    }
}
