namespace Game;

/// <summary>A thrown object that is moved by the physics: it falls, bounces off other things and comes to rest.</summary>
[ForAuthors("Weapons and shots")]
public class RigidbodyProjectile : Projectile
{
    /// <summary>How much room, in metres, the object needs between its thrower and a wall.</summary>
    private const float RADIUS = 0.2f;

    protected override void OnCreated() { }

    public override void StartTravelling()
    {
        expireTime = Clock.Time + configuration.lifetime;
        if (IsBehindWall(RADIUS, out var wall))
            Transform.Position = wall.Point + wall.Normal * RADIUS;
        if (Get<Rigidbody>() is { IsAlive: true } body)
            body.Velocity = Transform.Forward * configuration.speed;
    }

    protected override void OnFrame()
    {
        if (Clock.Time > expireTime)
            Object.Destroy();
    }
}
