namespace Game;

/// <summary>
/// A small item that the player picks up by walking over it. It is thrown into the air when it appears, falls to the ground and spins.
/// </summary>
public class ItemPickup : Component
{
    private const float PICKUP_RADIUS = 0.7f, ROTATION_SPEED = 100, BOUNCE = 0.6f;
    private const int RAYCAST_MASK = Masks.Level;

    public float velocityUp = 4, velocityRandom = 2;
    private Vector3 velocity;
    private bool moving;
    private Transform? childTransform;
    private TimedAction allowPickupAction = new(1);

    protected override void OnStarted()
    {
        velocity = Dice.Game.OnSphere.ToGround() * velocityRandom + new Vector3(0, velocityUp, 0);
        allowPickupAction.Start();
        moving = true;
        childTransform = Transform.Children.Count > 0 ? Transform.Children[0] : null;
    }

    protected override void OnFrame()
    {
        if (IsPlayerHere() && allowPickupAction.TrueDone() && Pickup())
        {
            Object.Destroy();
            return;
        }
        if (moving)
            Fly();
        if (childTransform)
            childTransform.LocalRotation *= Maths.FromAngles(0, ROTATION_SPEED * Clock.FrameTime, 0);
    }

    /// <summary>Gives the item to the player. Returns false if he has no use for it.</summary>
    protected virtual bool Pickup() => false;

    private bool IsPlayerHere()
    {
        var player = ActorManager.instance ? ActorManager.instance.player : null;
        if (!player || player.dead)
            return false;
        var way = Transform.Position - player.Position();
        return way.Y is > -0.5f and < 1.5f && way.ToGround().Length() < PICKUP_RADIUS;
    }

    private void Fly()
    {
        var step = velocity * Clock.FrameTime;
        if (!Physics.Raycast(Transform.Position, step, out var hit, step.Length(), RAYCAST_MASK))
        {
            Transform.Position += step;
        }
        else
        {
            Transform.Position = hit.Point + hit.Normal * 0.05f;
            velocity = Vector3.Reflect(velocity, hit.Normal) * BOUNCE;
            moving = hit.Normal.Y < 0.5f && velocity.Length() >= 1;
        }
        velocity += Physics.Gravity * (1.5f * Clock.FrameTime);
    }
}
