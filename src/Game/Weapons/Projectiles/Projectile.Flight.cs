namespace Game;

/// <summary>Moves a shot in each frame, and finds out what stops it.</summary>
public partial class Projectile
{
    public const float PASS_PLAYER_MAX_SOUND_DISTANCE = 15;
    public const int HIT_MASK = Masks.Shots;
    /// <summary>The layers that stop a penetrating shot. Such a shot flies through objects on <see cref="PROJECTILE_PENETRATE_LAYER"/>.</summary>
    public const int HIT_MASK_PENETRATING = HIT_MASK & ~(1 << PROJECTILE_PENETRATE_LAYER);
    private const float INSTANT_RANGE = 1000;

    [State] public bool travellingTowardsPlayer;

    protected override void OnFrame()
    {
        if (!ballistSimulation)
        {
            HitAtOnce();
            return;
        }
        if (Clock.Time > expireTime)
        {
            Cleanup(false);
            return;
        }
        LookAllAhead();
        var start = Transform.Position;
        UpdatePosition();
        if (configuration.makesFlybySound && !firedByPlayer)
            SoundFlyby(start);
    }

    protected virtual void UpdatePosition()
    {
        if (!ReachMuzzle())
            return;

        velocity = NextVelocity;
        var step = velocity * Clock.FrameTime;
        Travel(step);
        travelDistance += step.Length();
    }

    /// <summary>Begins the flight at the shooter's eyes. Returns false if it has ended before the muzzle, for instance at a wall.</summary>
    protected bool ReachMuzzle()
    {
        if (!performInfantryInitialMuzzleTravel)
            return true;
        performInfantryInitialMuzzleTravel = false;
        var way = Transform.Forward * initialMuzzleTravelDistance;
        Transform.Position -= way;
        return Travel(way);
    }

    /// <summary>
    /// Whether a wall stands between the shooter and his muzzle, which reaches through it when he is close. For things that are thrown: they
    /// begin their way in front of that wall.
    /// </summary>
    /// <param name="radius">The size of what is thrown.</param>
    protected bool IsBehindWall(float radius, out RayHit wall)
    {
        wall = default;
        var (way, ahead) = (initialMuzzleTravelDistance, Transform.Forward);
        return way > 0 && Physics.SphereCast(new Ray(Transform.Position - way * ahead, ahead), radius, out wall, way,
            Masks.LevelAndVehicles | 1 << PROJECTILE_PENETRATE_LAYER, Passes);
    }

    private Vector3 NextVelocity => velocity + Physics.Gravity * (configuration.gravityMultiplier * Clock.FrameTime);

    /// <summary>Moves the shot along one section of its path, and handles what it hits there.</summary>
    /// <returns>False if the shot's flight has ended there.</returns>
    protected virtual bool Travel(Vector3 delta)
    {
        if (!ballistSimulation)
            return false;
        var position = Transform.Position;
        var length = delta.Length();
        var ray = new Ray(position, delta.Normalized());
        var result = HitNearest(ray, LookAhead(length), out var hit);
        if (WaterLevel.Raycast(ray, out var surface, result == HitType.None ? length : hit.Distance))
            FallIntoWater(surface);
        if (result == HitType.Stutter)
        {
            Transform.Position = hit.Point + velocity.Normalized() * 0.01f;
            return true;
        }
        if (result != HitType.None)
            return false;
        if (length < 1e-5f)
            return true;
        Transform.SetPlace(position + delta, Maths.Look(delta));
        return true;
    }

    /// <summary>
    /// How far ahead a shot looks for something to hit: two steps, so that a target which it would reach in the next frame cannot move away
    /// before that.
    /// </summary>
    protected virtual float LookAhead(float step) => 2 * step;

    /// <summary>Strikes what the shot would meet if it flew.</summary>
    private void HitAtOnce()
    {
        Transform.Position -= Transform.Forward * initialMuzzleTravelDistance;      // from the shooter's eyes, as flying shots do
        var ahead = velocity.Normalized();
        HitType result;
        while ((result = HitNearest(new Ray(Transform.Position, ahead), INSTANT_RANGE, out var hit)) == HitType.Stutter)
        {
            Transform.Position = hit.Point + ahead * 0.01f;
            travelDistance += hit.Distance;
        }
        if (result == HitType.None)
            Cleanup(false);
    }

    /// <summary>Plays the sound of a shot that has just passed the player, from the nearest point of its path.</summary>
    private void SoundFlyby(Vector3 start)
    {
        var player = ActorManager.instance ? ActorManager.instance.player : null;
        if (!player)
            return;
        var position = Transform.Position;
        var wasComing = travellingTowardsPlayer;
        travellingTowardsPlayer = Vector3.Dot(position - player.Position(), velocity) < 0;
        if (!wasComing || travellingTowardsPlayer)
            return;
        if (player.seat && player.seat.vehicle && armorDamage < player.seat.vehicle.armorDamagedBy)
            return;
        var nearest = SMath.LineSegmentVsPointClosest(start, position, player.Position());
        Whizz(player, nearest, configuration.flybyPitch * Dice.Show.Range(0.9f, 1f));
    }

    private void Whizz(Actor player, Vector3 point, float pitch)
    {
        if (Vector3.DistanceSquared(point, player.Position()) < PASS_PLAYER_MAX_SOUND_DISTANCE * PASS_PLAYER_MAX_SOUND_DISTANCE && player.controller is FpsActorController ears)
            ears.BulletFlyby(point, pitch, configuration.flybySound);
    }
}
