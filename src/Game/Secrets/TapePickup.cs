namespace Game;

/// <summary>A hidden tape. Once the player has found it the menu plays what is on it.</summary>
public sealed class TapePickup : ItemPickup
{
    private const float MESSAGE_TIME = 3.5f;

    protected override bool Pickup()
    {
        Preferences.Set(MusicSwitch.KEY, 1);
        Preferences.Save();
        OverlayUi.ShowOverlayText(GameManager.Localized("找到一盘磁带！", "FOUND A TAPE!"), MESSAGE_TIME);
        if (GameManager.instance.secretTapeSound)
            GameManager.instance.secretTapeSound.Play();
        MatchEvents.Raise(new SecretFound("tape"));
        return true;
    }
}
