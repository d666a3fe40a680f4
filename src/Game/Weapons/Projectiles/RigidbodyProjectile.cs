namespace Game;

/// <summary>A thrown object that is moved by the physics: it falls, bounces off other things and comes to rest.</summary>
[ForAuthors("Weapons and shots")]
public class RigidbodyProjectile : Projectile
{
    protected override void OnCreated() { }

    public override void StartTravelling()
    {
        expireTime = Clock.Time + configuration.lifetime;
        if (Get<Rigidbody>() is { IsAlive: true } body)
            body.Velocity = Transform.Forward * configuration.speed;
    }

    protected override void OnFrame()
    {
        if (Clock.Time > expireTime)
            Object.Destroy();
    }
}
