namespace Game;

/// <summary>A drop of blood in flight. It leaves a mark in its team's colour on the scenery that it hits.</summary>
public sealed class BloodParticle : Component
{
    public const int LAYER_MASK = Masks.Level;
    public const float LIFETIME = 5, LAUNCH_SPEED = 2;
    /// <summary>Seconds that a drop lives, and its speed at first, in matches for which the player has chosen more blood.</summary>
    public const float LIFETIME_SECRET = 40, LAUNCH_SPEED_SECRET = 8;

    [State] public float expires;
    [State] public Vector3 velocity;
    [State] public int team;

    internal static bool AreWild => GameManager.instance && GameManager.GameParameters().bloodExplosions;

    protected override void OnEnabled()
    {
        expires = Clock.Time + (AreWild ? LIFETIME_SECRET : LIFETIME);
        if (AreWild)
            Transform.LocalScale = new Vector3(0.6f);
    }

    protected override void OnFrame()
    {
        if (Clock.Time > expires)
        {
            End();
            return;
        }
        velocity += Physics.Gravity * Clock.FrameTime;
        var step = velocity * Clock.FrameTime;
        if (!Physics.Raycast(Transform.Position, step.Normalized(), out var hit, step.Length(), LAYER_MASK))
        {
            Transform.Position += step;
            return;
        }
        End();
        if (hit.Body)
            return;
        if (AreWild)
            ActorManager.CreateBloodExplosion(hit, GetInChildren<ModelRenderer>() is { IsAlive: true } body ? body.Tint : null);
        DecalManager.AddDecal(hit.Point, hit.Normal, Dice.Show.Range(0.7f, 2.5f), team == 0 ? DecalManager.DecalType.BloodBlue : DecalManager.DecalType.BloodRed);
    }

    private void End()
    {
        if (DecalManager.instance)
            DecalManager.instance.Rest(this);
        else
            Object.Destroy();
    }
}
