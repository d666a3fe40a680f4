namespace Game;

/// <summary>A hidden scroll. The player reads it when he comes near, and keeps it for all later nights.</summary>
public sealed class HalloweenScripture : Component
{
    public const float ACTIVATE_DISTANCE = 2;
    public const int COUNT = 6;

    /// <summary>The scroll's number, from 1 to 6.</summary>
    public int number;
    public string title = "", text = "", titleCn = "", textCn = "";

    public static string KeyOf(int number) => "scroll_" + number;

    protected override void OnFrame()
    {
        if (!FpsActorController.instance || FpsActorController.instance.actor is not { IsAlive: true, dead: false, fallenOver: false } player
            || Vector3.Distance(player.Position(), Transform.Position) >= ACTIVATE_DISTANCE)
            return;
        if (ScriptureUI.instance)
            ScriptureUI.instance.Show(this);
        Preferences.Set(KeyOf(number), 1);
        Preferences.Save();
        MatchEvents.Raise(new SecretFound(KeyOf(number)));
        if (SpiritTrack.instance)
            SpiritTrack.instance.NextTrack();
        Object.Destroy();
    }
}
