namespace Game;

/// <summary>How a soldier enters the battle and dies.</summary>
public partial class Actor
{
    private const float RAGDOLL_DRIVE_SPRING = 700, RAGDOLL_DRIVE_DAMPING = 3, RAGDOLL_DEAD_DRIVE_SPRING = 50, RAGDOLL_DEAD_DRIVE_DAMPING = 1;
    private const float AFTER_DEATH_OBJECT_CHANCE = 0.1f, DEAD_SLEEP_SPEED = 0.01f;

    private TimedAction disableForceSleepAction = new(5);
    private bool isDying;
    /// <summary>Whether the soldier has been spawned and has not died since. Stays set while he is out of the match and counts as dead.</summary>
    private bool hasLife;

    /// <summary>
    /// Brings the soldier into the battle, alive and upright. Only the heading of the rotation counts. Without a loadout the game mode says what
    /// he carries.
    /// </summary>
    public virtual void SpawnAt(Vector3 position, Quaternion rotation, WeaponManager.LoadoutSet? forcedLoadout = null)
    {
        var heading = Maths.FromAngles(0, rotation.ToAngles().Y, 0);
        animator.CullingMode = AnimatorCullingMode.CullUpdateTransforms;
        EnableHitboxColliders();
        ragdoll.SetDrive(RAGDOLL_DRIVE_SPRING, RAGDOLL_DRIVE_DAMPING);
        ragdoll.SetControl(true);
        ragdoll.StopRagdoll();
        ForgetLastLife();
        Uncover();
        ForceStance(Stance.Stand);
        if (autoMoveActor)
            SetPositionAndRotation(position, heading);
        weaponImposterRenderers.Clear();
        var loadout = forcedLoadout ?? (GameModeBase.instance ? GameModeBase.instance.GetLoadout(this) : controller.GetLoadout());
        if (loadout is not null)
            MatchEvents.Raise(new LoadoutChosen(this, loadout));
        if (!this)
            return;     // a script has removed him meanwhile
        SpawnLoadoutWeapons(loadout);
        sitting.Forget();
        CutParachutes();
        moving = false;
        (ik.turnBody, ik.weight) = (true, 1);
        ik.SetHandIkEnabled(false, false);
        StandOnOwnFeet();

        isDeactivated = dead = false;
        hasLife = true;
        (balance, health) = (maxBalance, maxHealth);
        controller.EnableInput();
        controller.SpawnAt(position, heading);
        controller.EnableMovement();
        fallStartHeight = position.Y;
        parachuting.ResetCountdown();
        Show();
        Unfreeze();
        EnableHitboxColliders();
        ActorManager.SetAlive(this);
        UpdateCachedValues();
        if (aiControlled)
            ShowArrow(true);
        MatchEvents.Raise(new ActorSpawned(this));
    }

    private void ForgetLastLife()
    {
        hasSpawnedAmmoReserve = isInvulnerable = hasHeroArmor = makesProximityMovementNoise = false;
        isGettingUp = needsResupply = isFallingAsRagdoll = false;
        visibilityDistanceModifier = animatedSoldierHeightOffset = 0;
        aimAnimationLayerWeight = 1;
        swimming.Forget();
        parachuting.Forget();
        climbing.Forget();
        bonusSprintSpeedAction.StartLifetime(BONUS_SPRINT_SPEED_CHARGE_TIME_SPAWNED);
    }

    private void StandOnOwnFeet()
    {
        fallenOver = false;
        animator.Enabled = true;
        animator.SetLayerWeight(RAGDOLL_ANIMATION_LAYER, 0);
        foreach (var state in (ReadOnlySpan<string>)["dead", "seated", "reloading", "climbing", "ragdolled"])
            animator.SetBool(state, false);
        animator.SetTrigger("reset");
    }

    /// <summary>Kills the soldier: his body falls, and the game mode and all others who listen hear of his death.</summary>
    /// <param name="impactForce">Impulse that throws the body.</param>
    /// <param name="isSilentKill">Has no effect: such a death is always reported to the game mode as a loud one.</param>
    public void Die(Vector3 impactForce, Actor? killer, bool isSilentKill)
    {
        if (dead || isDying)
            return;
        isDying = true;
        var place = Position();
        PathfindingManager.RegisterDeath(place);
        disableForceSleepAction.Start();
        ragdoll.SetDrive(RAGDOLL_DEAD_DRIVE_SPRING, RAGDOLL_DEAD_DRIVE_DAMPING);
        ragdoll.SetControl(false);
        if (!ragdoll.IsRagdoll())
            Schedule(nameof(HearFall), HearFall, CORPSE_FALL_TIME);
        ragdoll.Ragdoll(cachedVelocity);
        ApplyRigidbodyForce(impactForce);
        EndLife(killer);
        if (GameModeBase.instance)
            GameModeBase.instance.ActorDied(this, place, false);
        var remains = ActorManager.instance.createAfterDeathPrefab;
        if (Dice.Game.Value > 1 - AFTER_DEATH_OBJECT_CHANCE && team == GameManager.PlayerTeam() && remains is not null)
            remains.Copy(null, Transform.Position + Vector3.UnitY, Quaternion.Identity);
        ShowArrow(false);
        MatchEvents.Raise(new ActorDied(this, killer, isSilentKill));
    }

    /// <summary>Ends the soldier's life and leaves his body as it is.</summary>
    public void Die(Actor? killer, bool isSilentKill)
    {
        if (dead || isDying)
            return;
        EndLife(killer);
        MatchEvents.Raise(new ActorDied(this, killer, isSilentKill));
    }

    /// <summary>Kills the soldier without leaving a body, naming a killer or playing a sound.</summary>
    public virtual void KillSilently()
    {
        if (dead || isDying)
            return;
        ragdoll.DisableAnimatedAndRagdollObjects();
        EndLife(null);
        if (GameModeBase.instance)
            GameModeBase.instance.ActorDied(this, Position(), true);
        MatchEvents.Raise(new ActorDied(this, null, IsSilentKill: true));
    }

    private void EndLife(Actor? killer)
    {
        isDying = true;
        climbing.CancelClimbObstacle();
        controller.Die(killer);
        animator.SetBool("dead", true);
        for (var slot = 0; slot < weapons.Length; slot++)
            DropWeapon(slot);
        LeaveSeatAndLadder();
        CutParachutes();
        deathTimestamp = Clock.Time;
        fallAction.Stop();
        getupAction.Stop();
        isHighPriotityTargetAction.Stop();
        isGettingUp = false;
        controller.DisableInput();
        animator.Enabled = false;
        dead = true;
        hasLife = isDying = makesProximityMovementNoise = false;
        ActorManager.SetDead(this);
    }

    /// <summary>Stops a dead body that only trembles, because that costs time and shows nothing.</summary>
    private void RestInPeace()
    {
        if (hipRigidbody.IsSleeping || !disableForceSleepAction.TrueDone() || hipRigidbody.Velocity.Length() >= DEAD_SLEEP_SPEED)
            return;
        foreach (var limb in ragdoll.rigidbodies)
            limb.Sleep();
    }

    /// <summary>Takes the soldier out of the match: he is not spawned again until <see cref="Activate"/>.</summary>
    public void Deactivate()
    {
        Hide();
        Freeze();
        DisableHitboxColliders();
        isDeactivated = dead = true;
        ActorManager.SetDead(this);
    }

    public void Activate()
    {
        Show();
        Unfreeze();
        EnableHitboxColliders();
        isDeactivated = false;
        dead = !hasLife;
        if (hasLife)
            ActorManager.SetAlive(this);
    }

    /// <summary>Makes the soldier stand still like a statue: he neither moves nor fires until <see cref="Unfreeze"/>.</summary>
    public void Freeze()
    {
        isFrozen = true;
        animator.Speed = 0;
        if (activeWeapon && wasFiring)
            activeWeapon.StopFire();
        wasFiring = false;
    }

    public void Unfreeze()
    {
        isFrozen = false;
        animator.Speed = 1;
    }

    /// <summary>For films: from now on the soldier only plays this animation, and nothing can happen to him.</summary>
    /// <param name="state">The animator's state to play.</param>
    /// <param name="time">Where the animation begins: 0.5 is its middle.</param>
    internal void Act(string state, float speed, float time)
    {
        Freeze();
        isInvulnerable = true;
        controller.Enabled = !aiControlled;
        ShowArrow(false);
        (slope, bodySlope, animatedSoldierHeightOffset) = (default, default, 0);
        (animatedParentObject.LocalPosition, animatedParentObject.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        ik.weight = ik.headWeight = 0;
        ik.SetHandIkEnabled(false, false);
        animator.SetLayerWeight(AIM_ANIMATION_LAYER, 0);
        animator.Slope = default;
        animator.Speed = speed;
        animator.Play(state, 0, time);
    }

    /// <summary>Whether the soldier can be spawned. The player cannot once the match is over: he watches its end.</summary>
    public bool IsReadyToSpawn() => IsAlive && dead && !isDeactivated && (aiControlled || !GameManager.gameOver);

    public void SetTeam(int newTeam)
    {
        team = newTeam;
        ActorManager.OnSetTeam(this);
    }

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        if (controller is FpsActorController player)
        {
            player.SetPositionAndRotation(position, rotation);
        }
        else
        {
            Transform.SetPlace(position, rotation);
            lastSoldierHeight = position.Y;
        }
        UpdateCachedValues();
    }

    private void ShowArrow(bool shown)
    {
        if (Arrow)
            Arrow.SetActive(shown);
    }
}
