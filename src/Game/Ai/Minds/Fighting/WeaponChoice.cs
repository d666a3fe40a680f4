/*
 * Rates a bot's weapons against an enemy and puts the chosen one in his hand. One method rates a
 * single weapon, and the searches for the best rating or slot call it for each weapon in a list,
 * which is either the bot's own or that of his seat. Nothing is stored here: each call reads the
 * bot, his seat and his target afresh through the mind. Comparing ratings relies on the order of
 * the enum, with No as the lowest.
 */
using static Game.AiActorController;

namespace Game;

/// <summary>Chooses which of his weapons a bot uses. Each is rated by the kind of enemy and by the distance.</summary>
internal sealed class WeaponChoice(AiActorController mind)
{
    private const float SWITCH_TO_BACKUP_WEAPON_TARGET_DISTANCE = 40;

    private Actor actor => mind.actor;
    private bool UsesMountedWeapons => actor.seat && !actor.seat.CanUsePersonalWeapons();

    public EvaluatedWeaponEffectiveness GetWeaponEffectivenessAgainstTarget(Weapon weapon, Actor enemy)
    {
        // The danger range rules a weapon out only against targets that are not of high priority,
        // since && binds before ||.
        if (!weapon.HasAnyAmmo() || !enemy.CanBeDamagedBy(weapon) || !enemy.IsHighPriorityTarget() && enemy.closestEnemyDistance < weapon.teammateDangerRange)
            return EvaluatedWeaponEffectiveness.No;
        var distance = Vector3.Distance(enemy.Position(), actor.Position());
        if (weapon.IsMeleeWeapon() && distance > mind.modifier.meleeChargeRange)
            return EvaluatedWeaponEffectiveness.No;
        // A melee weapon passes 0 and so gets no range penalty. The + 1 avoids dividing by zero.
        // With an effective range of 99, an enemy at 150 gives 1.5, which turns Preferred into
        // PreferredRangePenalty; beyond 200 the result is No.
        return BaseToEvaluatedEffectiveness(weapon.EffectivenessAgainst(enemy.GetTargetType()), weapon.IsMeleeWeapon() ? 0 : distance / (weapon.configuration.effectiveRange + 1));
    }

    /// <summary>Rates a weapon against an enemy, by how well it suits that kind of enemy and by the distance.</summary>
    /// <param name="effectiveRangeRatio">The enemy's distance in effective ranges of the weapon: at 1 it just reaches him.</param>
    public static EvaluatedWeaponEffectiveness BaseToEvaluatedEffectiveness(Weapon.Effectiveness e, float effectiveRangeRatio) => (e, effectiveRangeRatio) switch
    {
        (Weapon.Effectiveness.No, _) or (_, > 2) => EvaluatedWeaponEffectiveness.No,
        (Weapon.Effectiveness.Preferred, > 1) => EvaluatedWeaponEffectiveness.PreferredRangePenalty,
        (_, > 1) => EvaluatedWeaponEffectiveness.StandardRangePenalty,
        (Weapon.Effectiveness.Preferred, _) => EvaluatedWeaponEffectiveness.Preferred,
        _ => EvaluatedWeaponEffectiveness.Standard,
    };

    public EvaluatedWeaponEffectiveness GetEffectivenessAgainst(Actor enemy) => GetMaxEffectiveness(UsesMountedWeapons ? actor.seat!.weapons : actor.weapons, enemy);

    /// <summary>
    /// Skips empty slots, and returns No if nothing in the list is usable.
    /// </summary>
    private EvaluatedWeaponEffectiveness GetMaxEffectiveness(Weapon?[] weapons, Actor enemy)
    {
        var best = EvaluatedWeaponEffectiveness.No;
        foreach (var weapon in weapons)
            if (weapon && GetWeaponEffectivenessAgainstTarget(weapon, enemy) is var rating && rating > best)
                best = rating;
        return best;
    }

    public bool HasEffectiveWeaponAgainst(Actor enemy) =>
        GetMaxEffectiveness(actor.seat && actor.seat.HasAnyMountedWeapons() ? actor.seat.weapons : actor.weapons, enemy) > EvaluatedWeaponEffectiveness.No;

    /// <summary>
    /// Requires mind.target to be set.
    /// </summary>
    public bool ShouldSwitchWeaponForTarget()
    {
        var weapon = actor.activeWeapon;
        if (!weapon || GetWeaponEffectivenessAgainstTarget(weapon, mind.target!) == EvaluatedWeaponEffectiveness.No)
            return true;
        // A weapon that is not Preferred asks for a switch at any distance, a Preferred one only
        // while it reloads with the target nearer than 40.
        return weapon.EffectivenessAgainst(mind.target!.GetTargetType()) != Weapon.Effectiveness.Preferred
            || weapon.reloading && mind.targetDistance < SWITCH_TO_BACKUP_WEAPON_TARGET_DISTANCE;
    }

    public void SwitchToEffectiveWeapon(Actor enemy)
    {
        if (mind.smoke.IsDeployingSmoke())
            return;
        Weapon?[] weapons = actor.seat && actor.seat.HasActiveWeapon() ? actor.seat.weapons : actor.weapons;
        // Slot -1 means that no weapon rated above No, and the bot then keeps what he holds.
        var (best, slot) = (EvaluatedWeaponEffectiveness.No, -1);
        // The strict comparison lets the lowest slot win a tie.
        for (var i = 0; i < weapons.Length; i++)
            if (weapons[i] is { IsAlive: true } weapon && GetWeaponEffectivenessAgainstTarget(weapon, enemy) is var rating && rating > best)
                (best, slot) = (rating, i);
        if (slot >= 0 && weapons[slot] != actor.activeWeapon)
            actor.SwitchWeapon(slot);
    }

    /// <summary>Takes the first weapon that still has ammunition.</summary>
    public void SwitchToPrimaryWeapon()
    {
        if (mind.smoke.IsDeployingSmoke())
            return;
        var slot = Array.FindIndex(actor.weapons, static weapon => weapon && weapon.HasAnyAmmo());
        if (slot >= 0 && actor.weapons[slot] != actor.activeWeapon)
            actor.SwitchWeapon(slot);
    }

    /// <summary>
    /// Looks at slot 0 alone, so it can be false after SwitchToPrimaryWeapon, which passes over
    /// weapons without ammunition.
    /// </summary>
    public bool HasPrimaryWeaponEquipped() => actor.weapons[0] && actor.weapons[0] == actor.activeWeapon;

    public void SwitchToRepairWeapon()
    {
        var slot = Array.FindIndex(actor.weapons, static weapon => weapon && weapon.CanRepair());
        if (slot >= 0)
            actor.SwitchWeapon(slot);
        else
            Log.Warning("Failed to switch to repair weapon!");
    }

    public void TakeInHand(int slot)
    {
        if (actor.activeWeapon != actor.weapons[slot])
            actor.SwitchWeapon(slot);
    }
}
