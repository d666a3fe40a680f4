namespace Game;

/// <summary>Puts the weapon that it finds in the scene into the hand of a soldier who is only on display, with the right grip.</summary>
[ForAuthors("Soldiers")]
public sealed class ActorHolding : Component
{
    /// <summary>The soldier's hand.</summary>
    public Transform? parent;

    protected override void OnStarted()
    {
        if (!parent || Scenes.Find<Weapon>() is not { IsAlive: true } weapon)
            return;
        weapon.CullFpsObjects();
        weapon.Transform.SetParent(parent, keepPlace: false);
        weapon.Transform.ResetLocal();
        if (weapon.thirdPersonTransform is { IsAlive: true } seen)
            weapon.PutInHand(seen);
        if (Get<Animator>() is { IsAlive: true } animator)
            animator.SetFloat("pose type", weapon.configuration.pose);
    }
}
