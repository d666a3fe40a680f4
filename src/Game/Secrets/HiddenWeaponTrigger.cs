namespace Game;

/// <summary>A place where the player finds a weapon that is in no menu, and takes it into his hands at once.</summary>
public abstract class HiddenWeaponTrigger : Component, ITriggerListener
{
    private const float MESSAGE_TIME = 3.5f;

    public int autoEquipSlot;
    public AudioSource? secretSound;
    public WeaponManager.WeaponEntry? entry;

    protected override void OnStarted()
    {
        if (GameManager.IsSpectating() && Transform.Parent)
            Transform.Parent.Object.SetActive(false);       // no player is there to find the weapon
    }

    public void OnTriggerEntered(Collider own, Collider other)
    {
        if (other.Object.Layer != FpsActorController.PLAYER_LAYER || entry is null)
            return;
        UnlockEntry(entry);
        Object.SetActive(false);
    }

    protected abstract void UnlockEntry(WeaponManager.WeaponEntry entry);

    protected void HandOver(WeaponManager.WeaponEntry found, string color)
    {
        if (secretSound)
            secretSound.Play();
        OverlayUi.ShowOverlayText(GameManager.Localized("你找到了", "YOU FOUND THE ") + $"<color=#{color}>{multiLangConst.GetValue(found.name)}</color>", MESSAGE_TIME);
        ActorManager.instance.player!.EquipNewWeaponEntry(found, autoEquipSlot, autoEquip: true);
        MatchEvents.Raise(new SecretFound(found.name));
    }
}
