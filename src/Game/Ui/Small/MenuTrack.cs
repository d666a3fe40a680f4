namespace Game;

/// <summary>Makes the menu's music change to one of its tracks.</summary>
public sealed class MenuTrack : Component
{
    public int track;

    protected override void OnStarted() => MainMenu.ChangeBgm(track);
}
