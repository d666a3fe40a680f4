/*
 * Holds the saucer's state and runs its frame. OnStarted merges the level's pathfinding boxes into
 * the bounds from which ChooseTarget draws places. OnFrame then picks a new target whenever the
 * timer ends, moves towards it and lets the turret work unless the beam is on. Shots come in
 * through Damage, and once health is gone each frame goes to FallApart instead. The beam timers
 * are started by UpdateTurret and read here.
 */
namespace Game;

/// <summary>A flying saucer: it jumps around above a level, shoots at whoever is near, and now and then lifts up everything below it.</summary>
public sealed partial class Ufo : Component
{
    private const float TRACTOR_ACTIVE_LERP_SPEED = 0.2f, LERP_SPEED = 2, HEIGHT_LERP_SPEED = 10, MIN_HEIGHT = 50;
    private const float JUMP_DISTANCE = 20, LONG_JUMP_DISTANCE = 200, LONG_JUMP_CHANCE = 0.1f, DRIFT = 100, MIN_TARGET_TIME = 1, MAX_TARGET_TIME = 2;
    private const int GROUND_MASK = Masks.Level | 1 << Masks.UNTOUCHABLE_LAYER;

    public Transform? turret, muzzle;
    public SceneObject? projectilePrefab, tractorBeamEffect;
    public SceneObject[] deactivateOnDeath = [];
    public ParticleSystem? muzzleFlash, damageParticles, explosionParticles;
    public AudioSource? fireSound;
    public AudioClip? explosionClip;
    public Renderer? explosionRenderer;

    [State] public int health = 1;
    [State] public bool dead;
    private Bounds bounds;
    private Vector3 targetPosition, driftVector;
    private TimedAction newTargetAction = new(2), tractorBeamAction = new(13), tractorBeamCooldown = new(25);

    /// <summary>
    /// Worked out afresh on each read, so death or the end of the match stops the beam without
    /// touching its timer.
    /// </summary>
    private bool IsBeaming => !dead && !GameManager.gameOver && !tractorBeamAction.TrueDone();

    /// <summary>Takes a part of the saucer's health. Called by the only kind of shot that can harm it.</summary>
    public void Damage()
    {
        // Keeps hits on the falling wreck from running Die a second time.
        if (dead)
            return;
        if (--health <= 0)
            Die();
        else if (damageParticles)
            damageParticles.Play();
    }

    protected override void OnStarted()
    {
        var boxes = Scenes.FindAll<PathfindingBox>();
        // Without boxes the bounds shrink to the saucer's starting point, so it keeps returning
        // there and only drifts around it.
        bounds = boxes.Count > 0 ? Bounds.Empty : new Bounds(Transform.Position, Transform.Position);
        foreach (var box in boxes)
        {
            // The scale counts as the full size: a box at x = 100 with a scale of 40 covers 80 to
            // 120.
            var half = box.Transform.LocalScale / 2;
            bounds = bounds.With(box.Transform.Position - half).With(box.Transform.Position + half);
        }
        explosionMaterial = explosionRenderer ? explosionRenderer.Material : null;
        ChooseTarget();
    }

    protected override void OnFrame()
    {
        var beams = IsBeaming;
        // Comes before the check for death, so that the effect also goes out when the saucer is
        // shot down.
        tractorBeamEffect.Switch(beams);
        if (dead)
        {
            FallApart();
            return;
        }
        if (newTargetAction.TrueDone())
            ChooseTarget();
        // The rate is the share of the remaining way covered in this frame: at 0.02 seconds it is
        // 0.04, or 0.004 while beaming. The limit of 1 prevents overshooting after a long frame.
        Move(Math.Clamp(Clock.FrameTime * (beams ? TRACTOR_ACTIVE_LERP_SPEED : LERP_SPEED), 0, 1));
        if (!beams)
            UpdateTurret();
    }

    private void ChooseTarget()
    {
        driftVector = DRIFT * Dice.Game.InsideSphere.ToGround();
        newTargetAction.StartLifetime(Dice.Game.Range(MIN_TARGET_TIME, MAX_TARGET_TIME));
        var place = new Vector3(Dice.Game.Range(bounds.Min.X, bounds.Max.X), Dice.Game.Range(bounds.Min.Y, bounds.Max.Y), Dice.Game.Range(bounds.Min.Z, bounds.Max.Z));
        // The box reaches far above the land: up there the saucer would be a speck.
        if (Physics.Raycast(place with { Y = bounds.Max.Y }, -Vector3.UnitY, out var ground, bounds.Max.Y - bounds.Min.Y, GROUND_MASK))
            place.Y = MathF.Min(place.Y, ground.Point.Y + MIN_HEIGHT);
        // Long jumps are left out while the beam is on, so the saucer stays near those it lifts.
        var farthest = tractorBeamAction.TrueDone() && Dice.Game.Chance(LONG_JUMP_CHANCE) ? LONG_JUMP_DISTANCE : JUMP_DISTANCE;
        var way = place - Transform.Position;
        // Goes towards the place but no farther than the limit: with a limit of 20, a place 300
        // away gives a step of 20, and one 12 away is reached exactly.
        targetPosition = Transform.Position + way.Normalized() * MathF.Min(way.Length(), farthest);
    }

    /// <summary>Moves the saucer, but keeps it at least fifty metres above the ground.</summary>
    private void Move(float rate)
    {
        var place = Transform.Position;
        // The drift grows with the timer's ratio, so the goal itself slides sideways until the
        // next target is chosen.
        var way = (targetPosition + driftVector * newTargetAction.Ratio() - place) * rate;
        // Ground within 50 below replaces the vertical part of the way. With ground at 10, water
        // lower than 60 and the saucer at 40, the goal is 60; a frame of 0.02 seconds covers a
        // fifth of the gap, so it rises by 4 rather than snapping up.
        if (Physics.Raycast(place, -Vector3.UnitY, out var ground, MIN_HEIGHT, GROUND_MASK))
            way.Y = (MathF.Max(ground.Point.Y + MIN_HEIGHT, WaterLevel.GetHeight()) - place.Y) * Math.Clamp(Clock.FrameTime * HEIGHT_LERP_SPEED, 0, 1);
        Transform.Position = place + way;
    }
}
