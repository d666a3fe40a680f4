namespace Game;

public sealed partial class ConquestCampaign
{
    protected override void OnFrame()
    {
        // Whoever closes the window has left the room, too.
        if (Window.IsClosing)
            AutoSave(startBattle: false);
        if (!isPlayerTurn || CommandRoomMainCamera.instance is { IsAlive: true, isLocked: true })
            return;
        if (Input.IsPressed(KeyCode.Space))
            CommitPlayerMove();
        if (!Input.IsPressed(KeyCode.Escape))
            return;
        if (StartBattleUi.IsOpen())
            StartBattleUi.CancelBattle();
        else if (destinationLevel)
            CancelMove();
        else
        {
            AutoSave(startBattle: false);
            GameManager.ReturnToMenu();
        }
    }
}
