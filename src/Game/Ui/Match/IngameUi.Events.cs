/*
 * BeginListening ties each kind of match event to one handler, and the handlers turn it into calls
 * on the other parts of the HUD. Events about actors arrive for soldiers run by the computer too,
 * so those handlers check aiControlled first. The events named after the player are shown without
 * that check.
 */
namespace Game;

/// <summary>Listens to the events that concern the player, and shows them.</summary>
public sealed partial class IngameUi
{
    private void BeginListening()
    {
        MatchEvents.Listen<ActorSpawned>(Audience.Screens, Begin);
        MatchEvents.Listen<ActorHurt>(Audience.Screens, Feel);
        MatchEvents.Listen<ActorDied>(Audience.Screens, End);
        MatchEvents.Listen<ExperienceGained>(Audience.Screens, ShowProgress);
        MatchEvents.Listen<PlayerChanged>(Audience.Screens, Read);
        MatchEvents.Listen<PlayerScoredHit>(Audience.Screens, MarkHit);
        MatchEvents.Listen<PlayerMendedVehicle>(Audience.Screens, ShowWork);
    }

    private void Begin(ActorSpawned life)
    {
        if (life.Actor.aiControlled)
            return;
        Show();
        // Stops effects still running from the last life, so that the new one does not begin with
        // a tinted edge or an old hit direction.
        vignetteAction.Stop();
        damageIndicatorAction.Stop();
        SetHealth(MathF.Max(life.Actor.health, 0));
    }

    private void Feel(ActorHurt blow)
    {
        var actor = blow.Actor;
        if (!actor.aiControlled)
        {
            SetHealth(MathF.Max(actor.health, 0));
            // The tint grows with the health lost, and 0.3 is added so that light hits show too:
            // 70 of 100 left gives 0.6, and 30 or less gives the full 1. It lasts 6 seconds.
            ShowVignette(Math.Clamp(1 - actor.health / actor.maxHealth + 0.3f, 0, 1), 6);
        }
        else if (blow.IsEnemyKilledByPlayer)
        {
            // Reached only for soldiers run by the computer, so the player's own death cannot
            // lengthen his row of kills.
            UpdateContinuousKill(blow.IsByBomb);
        }
    }

    private void End(ActorDied death)
    {
        if (!death.Actor.aiControlled)
            Hide();
    }

    private void Read(PlayerChanged change)
    {
        var player = change.Player;
        switch (change.What)
        {
            case PlayerChanged.Part.Health:
                SetHealth(player.health);
                break;
            case PlayerChanged.Part.Weapon:
                SetWeapon(player.activeWeapon);
                break;
            // With empty hands the guard fails and no other case matches, so the text stays as it
            // is.
            case PlayerChanged.Part.Ammunition when player.activeWeapon:
                var mode = player.activeWeapon.GetActiveSubWeapon();
                SetAmmoText(mode.ammo, mode.spareAmmo);
                break;
            case PlayerChanged.Part.Sight when player.activeWeapon:
                SetSightText(player.activeWeapon.SightName());
                break;
            // Unlike a plain change of health, this also calls Heal after the new value is set.
            case PlayerChanged.Part.Healed:
                SetHealth(player.health);
                Heal();
                break;
            case PlayerChanged.Part.Resupplied:
                Resupply();
                break;
        }
    }

    /// <summary>
    /// Goes through the static Hit, which respects the player's option for hit markers;
    /// ShowHitmarker alone would not.
    /// </summary>
    private void MarkHit(PlayerScoredHit hit) => Hit();
    private void ShowWork(PlayerMendedVehicle work) => FlashVehicleBar(work.Vehicle.GetHealthRatio());
}
