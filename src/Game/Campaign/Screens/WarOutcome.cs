namespace Game;

/// <summary>Shows what is to be read while the war goes on, and what once one side has the whole land.</summary>
public sealed class WarOutcome : Component
{
    public SceneObject? undecided, decided, won, lost;

    protected override void OnFrame()
    {
        var ruler = ConquestCampaign.instance.GetRulerOfLand();
        Show(undecided, ruler < 0);
        Show(decided, ruler >= 0);
        Show(won, ruler == ConquestCampaign.instance.playerTeam);
        Show(lost, ruler == ConquestCampaign.instance.aiTeam);
    }

    private static void Show(SceneObject? text, bool isTrue)
    {
        if (text)
            text.SetActive(isTrue);
    }
}
