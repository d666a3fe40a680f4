namespace Game;

/// <summary>How a soldier gets ammunition and bandages, and how this is shown to the player.</summary>
public partial class Actor
{
    [State] public bool needsResupply;
    public bool dropsAmmoOnKick = true;
    [State] public bool hasSpawnedAmmoReserve;
    private TimedAction justResuppliedAmmoAction = new(3.5f), justResuppliedHealthAction = new(3.5f), justResuppliedAtCrateAction = new(3.5f);

    /// <summary>
    /// Shows the player his ammunition, and checks whether the soldier runs low. Must be called after the ammunition of a carried weapon has
    /// changed.
    /// </summary>
    public void AmmoChanged()
    {
        if (activeWeapon)
            needsResupply |= RunsLow(activeWeapon);
        UpdateAmmoUi();
    }

    private static bool RunsLow(Weapon weapon) => weapon.AllowsResupply() && weapon.spareAmmo <= weapon.configuration.spareAmmo / 2;

    /// <summary>Gives every weapon some ammunition. Returns false if all were full.</summary>
    public bool ResupplyAmmo()
    {
        if (dead)
            return false;
        justResuppliedAmmoAction.Start();
        needsResupply = false;
        var tookAny = false;
        foreach (var weapon in weapons)
        {
            if (!weapon)
                continue;
            tookAny |= weapon.Resupply();
            needsResupply |= RunsLow(weapon);
        }
        if (!tookAny)
            return false;
        Hear("sounds/hands/ammunition");
        AmmoChanged();
        TellPlayer(PlayerChanged.Part.Resupplied);
        return true;
    }

    /// <summary>The same as <see cref="ResupplyAmmo"/>, for callers that need no return value.</summary>
    public void puammo() => ResupplyAmmo();

    public bool ResupplyHealth(float hp)
    {
        if (dead)
            return false;
        justResuppliedHealthAction.Start();
        var before = health;
        health = MathF.Max(health, MathF.Min(health + hp, maxHealth));       // a script may have given him more
        if (health == before)
            return false;
        Hear("sounds/hands/bandage");
        TellPlayer(PlayerChanged.Part.Healed);
        return true;
    }

    public void MarkAtResupplyCrate()
    {
        if (!dead)
            justResuppliedAtCrateAction.Start();
    }

    public bool GetIsResupplyingAmmo() => !justResuppliedAmmoAction.TrueDone();
    public bool GetIsResupplyingHealth() => !justResuppliedHealthAction.TrueDone();
    public bool GetIsAtResupplyCrate() => !justResuppliedAtCrateAction.TrueDone();

    public void InstantlyReloadCarriedWeapons()
    {
        foreach (var weapon in weapons)
            if (weapon)
                weapon.InstantlyReload();
    }

    /// <summary>Whether the soldier drops some ammunition when he is kicked. This happens at most once in a life.</summary>
    public bool CanSpawnAmmoReserve() => dropsAmmoOnKick && !hasSpawnedAmmoReserve;

    public void UpdateAmmoUi() => TellPlayer(PlayerChanged.Part.Ammunition);
    public void UpdateHealthUi() => TellPlayer(PlayerChanged.Part.Health);
    public void UpdateScopeUi() => TellPlayer(PlayerChanged.Part.Sight);

    private void TellPlayer(PlayerChanged.Part what)
    {
        if (!aiControlled)
            MatchEvents.Raise(new PlayerChanged(this, what));
    }
}
