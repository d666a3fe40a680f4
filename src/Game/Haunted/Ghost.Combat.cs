/*
 * Runs the ghost's fight, which UpdateCombat begins and ends and two routines carry out. Fight is
 * the endless cycle of small attacks and one charged attack, and it starts FireBurst beside itself
 * to throw the small lights. Both routines are kept in fields so that EndCombat can cut them off
 * at any point. The flag isCharging reaches beyond the attack: OnFrame uses it to switch the
 * hitbox and to decide whether enough push costs a life.
 */
namespace Game;

/// <summary>How the ghost fights the player: it throws bursts of small lights, then a large one.</summary>
public sealed partial class Ghost
{
    private const float COMBAT_START_TIME = 4, COMBAT_COOLDOWN_AFTER_CHARGE_ATTACK = 4, COMBAT_CHARGE_TIME = 5, ATTACK_DELAY = 0.1f;
    private const float COMBAT_COOLDOWN_AFTER_SMALL_ATTACK_MIN = 1.5f, COMBAT_COOLDOWN_AFTER_SMALL_ATTACK_MAX = 3;
    private const int COMBAT_SMALL_ATTACKS_MIN = 2, COMBAT_SMALL_ATTACKS_MAX = 5, PROJECTILE_BURST_NUMBER = 12;
    private const float BURST_SHOT_TIME = 0.03f, BURST_SPREAD = 0.3f, CHARGED_SPREAD = 0.005f;

    private Routine? combatCoroutine, burst;

    private void UpdateCombat(Actor player)
    {
        var way = player.Position() - Transform.Position;
        var distance = way.Length();
        var isPrey = !player.dead && !GameManager.gameOver;
        if (isInCombat)
        {
            // Beyond 60 metres a charging ghost still finishes its charge, but a dead player or
            // the end of the game stops the fight at once. A fight begins only below 30 metres, so
            // at 45 metres neither state changes and the ghost does not flip between them.
            if (distance > EXIT_COMBAT_RANGE && !isCharging || !isPrey)
                EndCombat();
        }
        else if (distance < ENTER_COMBAT_RANGE && isPrey)
        {
            StartCombat();
        }
        if (isInCombat)
            TurnTowards(way.ToGround().Normalized(), TURN_SPEED_COMBAT);
    }

    private void StartCombat()
    {
        isInCombat = true;
        combatCoroutine = Run(Fight());
        Play(coreParticles);
    }

    private void EndCombat()
    {
        isInCombat = false;
        // The fight may be cut off in mid-charge; without this the hitbox would stay active
        // outside combat.
        SetCharging(false);
        Stop(combatCoroutine);
        Stop(burst);
        Stop(coreParticles);
        Stop(chargeParticles);
    }

    private IEnumerator<Wait> Fight()
    {
        yield return Wait.Seconds(COMBAT_START_TIME);
        while (true)
        {
            for (var attacks = Dice.Game.Range(COMBAT_SMALL_ATTACKS_MIN, COMBAT_SMALL_ATTACKS_MAX); attacks > 0; attacks--)
            {
                StartAttack();
                yield return Wait.Seconds(ATTACK_DELAY);
                PlayOnce(burstFire);
                Play(coreParticles);
                // Runs beside Fight, so the pause below counts from the start of the burst. Twelve
                // lights at 0.03 seconds take about 0.36 seconds, less than the shortest pause of
                // 1.5, so a burst is over before the next one replaces it in the field.
                burst = Run(FireBurst());
                yield return Wait.Seconds(Dice.Game.Range(COMBAT_COOLDOWN_AFTER_SMALL_ATTACK_MIN, COMBAT_COOLDOWN_AFTER_SMALL_ATTACK_MAX));
            }
            SetCharging(true);
            Play(chargeParticles);
            yield return Wait.Seconds(COMBAT_CHARGE_TIME);
            Stop(chargeParticles);
            // Only the flag falls here, which ends the vulnerable time before the throw; the
            // animator keeps "charge" until SetCharging below.
            isCharging = false;
            StartAttack();
            PlayOnce(chargeFire);
            yield return Wait.Seconds(ATTACK_DELAY);
            FireChargedProjectile();
            SetCharging(false);
            Play(coreParticles);
            yield return Wait.Seconds(COMBAT_COOLDOWN_AFTER_CHARGE_ATTACK);
        }
    }

    private void StartAttack()
    {
        if (animator)
            animator.SetTrigger("attack");
        Stop(coreParticles);
        Play(burstParticles);
    }

    private void SetCharging(bool charges)
    {
        isCharging = charges;
        if (animator)
            animator.SetBool("charge", charges);
    }

    /// <summary>Throws a burst of small lights, all at the place where the player was when the burst began.</summary>
    private IEnumerator<Wait> FireBurst()
    {
        var direction = WayToPlayer();
        for (var shot = 0; shot < PROJECTILE_BURST_NUMBER; shot++)
        {
            yield return Wait.Seconds(BURST_SHOT_TIME);
            Fire(lightProjectile, direction + Dice.Game.InsideSphere * BURST_SPREAD);
        }
    }

    private void FireChargedProjectile() => Fire(heavyProjectile, WayToPlayer() + Dice.Game.InsideSphere * CHARGED_SPREAD);

    private Vector3 WayToPlayer() => (FpsActorController.instance!.actor.CenterPosition() - core!.Position).Normalized();

    private void Fire(SceneObject? template, Vector3 direction)
    {
        if (template)
            ProjectilePoolManager.InstantiateProjectile(template, core!.Position, Maths.Look(direction)).StartTravelling();
    }
}
