namespace Game;

/// <summary>Shows some objects while the war goes on, and others once a side has won it.</summary>
public sealed class WarOutcome : Component
{
    public SceneObject? undecided, decided, won, lost;

    protected override void OnFrame()
    {
        var winner = ConquestCampaign.instance.GetWinnerOfWar();
        Show(undecided, winner < 0);
        Show(decided, winner >= 0);
        Show(won, winner == ConquestCampaign.instance.playerTeam);
        Show(lost, winner == ConquestCampaign.instance.aiTeam);
    }

    private static void Show(SceneObject? text, bool isTrue)
    {
        if (text)
            text.SetActive(isTrue);
    }
}
