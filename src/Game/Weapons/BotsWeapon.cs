namespace Game;

/// <summary>
/// Decides which parts of a weapon are copied for a bot: the weapon itself, and what others see in the bot's hands. The rest is left out.
/// </summary>
internal sealed class BotsWeapon(Weapon template) : CopyPlan
{
    private Weapon.Configuration Settings => template.configuration;

    public override Copied Choose(EngineObject part)
    {
        if (part is not SceneObject item)
            return part is Animator moves && moves.Object == template.Object ? Copied.Nothing : Copied.Whole;
        if (Array.IndexOf(template.cullInThirdPerson, item) >= 0 || !IsSeenByOthers(item.Transform))
            return Copied.Nothing;
        // The arms and bones that only lead to what others see are not needed either.
        return IsPartOfOutside(item.Transform) || !AreMuzzlesInHand() ? Copied.Whole : Copied.Below;
    }

    /// <summary>
    /// Whether others can see a part of the weapon, or anything attached to it. Muzzles count as seen, ejected cartridges do not: they fly
    /// only from the player's own weapon.
    /// </summary>
    private bool IsSeenByOthers(Transform part)
    {
        if (IsMuzzle(part))
            return true;
        if (IsPartOfOutside(part))
            for (var i = 1; i < part.Object.Components.Count; i++)
                if (Array.IndexOf(Settings.casingParticles, part.Object.Components[i]) < 0)
                    return true;
        for (var i = 0; i < part.Children.Count; i++)
            if (IsSeenByOthers(part.Children[i]))
                return true;
        return false;
    }

    private bool IsPartOfOutside(Transform part)
    {
        for (Transform? at = part; at; at = at.Parent)
            if (at == template.thirdPersonTransform || IsMuzzle(at))
                return true;
        return false;
    }

    private bool IsMuzzle(Transform part) => Array.IndexOf(Settings.muzzles, part) >= 0 || Array.IndexOf(Settings.optionalThirdPersonMuzzles, part) >= 0;

    private bool AreMuzzlesInHand()
    {
        foreach (var muzzle in Settings.muzzles)
            if (muzzle && !(template.thirdPersonTransform && muzzle.IsBelow(template.thirdPersonTransform)))
                return false;
        return true;
    }
}
