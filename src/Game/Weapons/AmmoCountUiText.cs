namespace Game;

/// <summary>Shows on a weapon how many rounds are left in it.</summary>
public sealed class AmmoCountUiText : Component
{
    /// <summary>Whether the spare rounds are shown instead of those that are loaded.</summary>
    public bool spareAmmo;
    public Text? text;
    /// <summary>The weapon whose rounds are counted; null for the one that carries this text.</summary>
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
