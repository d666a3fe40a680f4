namespace Game;

/// <summary>A display on a weapon that shows how many rounds are left.</summary>
[ForAuthors("Weapons and shots")]
public sealed class AmmoCountUiText : Component
{
    /// <summary>Whether to show the spare rounds instead of those in the magazine.</summary>
    public bool spareAmmo;
    public Text? text;
    /// <summary>The weapon whose rounds are shown; null for the weapon that this text is a part of.</summary>
    public Weapon? weapon;
    private int shown = int.MinValue;

    protected override void OnStarted()
    {
        text = Get<Text>();
        if (!weapon)
            weapon = GetInParents<Weapon>(includeInactive: true);
    }

    protected override void OnLateFrame()
    {
        if (!text || !weapon)
            return;
        var rounds = spareAmmo ? weapon.spareAmmo : weapon.ammo;
        if (rounds == shown)
            return;
        shown = rounds;
        text.Value = rounds.ToString();
    }
}
