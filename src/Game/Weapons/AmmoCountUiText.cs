namespace Game;

/// <summary>Shows on a weapon how many rounds are left in it.</summary>
public sealed class AmmoCountUiText : Component
{
    /// <summary>Counts what is carried instead of what is loaded.</summary>
    public bool spareAmmo;
    public Text? text;
    /// <summary>The one that carries the counter, unless another is named.</summary>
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
