namespace Game;

/// <summary>Handles the keys of the campaign: Space carries out the player's move, Escape cancels it or leads back to the menu.</summary>
public sealed partial class ConquestCampaign
{
    protected override void OnFrame()
    {
        // Closing the window counts as leaving the room.
        if (Window.IsClosing)
        {
            StartBattleUi.EndBattle();
            AutoSave(startBattle: false);
        }
        if (Input.IsPressed(KeyCode.Space) && !OpenScreens.Front)
            CommitPlayerMove();
        if (!Input.IsPressed(KeyCode.Escape) || OpenScreens.StepBack() || !isPlayerTurn)
            return;
        if (destinationLevel)
            CancelMove();
        else
        {
            AutoSave(startBattle: false);
            GameManager.ReturnToMenu();
        }
    }
}
