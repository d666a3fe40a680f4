namespace Game;

/// <summary>
/// A ghost that floats around its place and fights whoever comes near: it throws small lights, then gathers a large one, and can be hurt only
/// while it does that. After it has been knocked over three times, it is gone. Ghosts marked as roamers wander freely and fight nobody.
/// </summary>
public sealed partial class Ghost : Hurtable
{
    private const float SIN_BOB_AMPLITUDE = 0.1f, SIN_BOB_FREQUENCY = 0.7f, TURN_SPEED = 80, TURN_SPEED_COMBAT = 120;
    private const float ENTER_COMBAT_RANGE = 30, EXIT_COMBAT_RANGE = 60, ROAMER_FLEE_RANGE = 60;
    public const float PUSH_PER_HIT = 0.07f, PUSH_RETURN_SPEED = 0.5f;
    private const int DAMAGE_PARTICLES = 10;
    private const float FIRST_STUN_TIME = 5, STUN_TIME = 3;

    public bool isRoamer;
    /// <summary>The animator of the ghost's model, whose object also bobs up and down.</summary>
    public Animator? animator;
    public AudioSource? audio;
    public AudioClip? burstFire, chargeFire, takeDamageSound;
    /// <summary>The fire in the ghost's chest, from which it throws its lights.</summary>
    public Transform? core;
    public ParticleSystem? coreParticles, chargeParticles, burstParticles, takeDamageParticles, explodeParticles;
    /// <summary>The object with the ghost's colliders. It is only active while the ghost can be hurt.</summary>
    public SceneObject? hitbox;
    public SceneObject? lightProjectile, heavyProjectile;

    [State] public int health = 3;
    [State] public float push;
    [State] public bool isInCombat, isCharging;
    private AudioSource? explodeAudio;
    private TimedAction justTookDamageAction = new(0.3f), stunAction = new(FIRST_STUN_TIME);

    /// <summary>Reacts to a hit. All hits have the same effect, however strong they are.</summary>
    public override bool Damage(Actor? source, WDamageInfo hit)
    {
        push += PUSH_PER_HIT;
        justTookDamageAction.Start();
        if (takeDamageParticles)
            takeDamageParticles.Emit(DAMAGE_PARTICLES);
        return true;
    }

    protected override void OnStarted()
    {
        (spawnPoint, team) = (Transform.Position, -1);
        seeker = Get<PathRequester>();
        explodeAudio = explodeParticles ? explodeParticles.Get<AudioSource>() : null;
        Stop(coreParticles);
        Stop(chargeParticles);
        Stop(burstParticles);
        hitbox.Switch(false);
        stunAction.Start();
        Run(Roam());
    }

    protected override void OnFrame()
    {
        var player = FpsActorController.instance ? FpsActorController.instance.actor : null;
        if (isRoamer && player && (Vector3.Distance(player.Position(), Transform.Position) < ROAMER_FLEE_RANGE || FpsActorController.instance!.inPhotoMode))
        {
            Explode(silent: true);
            return;
        }
        if (!isRoamer && stunAction.TrueDone() && player)
            UpdateCombat(player);
        var moves = FollowPath();
        if (justTookDamageAction.TrueDone())
            push = Maths.MoveTowards(push, 0, PUSH_RETURN_SPEED * Clock.FrameTime);
        if (animator)
        {
            animator.Transform.LocalPosition = new(0, MathF.Sin(Clock.Time * SIN_BOB_FREQUENCY) * SIN_BOB_AMPLITUDE + SIN_BOB_AMPLITUDE, 0);
            animator.SetBool("moving", moves && !isInCombat);
            animator.SetBool("combat", isInCombat);
            animator.SetFloat("push", push);
        }
        if (isCharging && push >= 1)
            TakeDamage();
        if (hitbox && IsAlive)
            hitbox.SetActive(isCharging);
    }

    /// <summary>Takes one of the ghost's three lives after it was knocked over.</summary>
    private void TakeDamage()
    {
        if (--health <= 0)
        {
            MatchEvents.Raise(new SecretFound("ghost"));
            Explode(silent: false);
            if (SpiritTrack.instance)
                SpiritTrack.instance.NextTrack();
            return;
        }
        stunAction.StartLifetime(STUN_TIME);
        PlayerFpParent.ShakePlayer(15, 10);
        PlayOnce(takeDamageSound);
        Play(explodeParticles);
        EndCombat();
    }

    public void Explode(bool silent)
    {
        if (explodeParticles)
        {
            explodeParticles.Transform.SetParent(null);
            explodeParticles.Object.Add<AutoDestroy>();
            explodeParticles.Play();
        }
        if (!silent)
        {
            if (explodeAudio)
                explodeAudio.Play();
            PlayerFpParent.ShakePlayer(50, 20);
        }
        Object.Destroy();
    }

    private void PlayOnce(AudioClip? clip)
    {
        if (audio && clip is not null)
            audio.PlayOneShot(clip);
    }

    private static void Play(ParticleSystem? particles)
    {
        if (particles)
            particles.Play();
    }

    private static void Stop(ParticleSystem? particles)
    {
        if (particles)
            particles.Stop();
    }
}
