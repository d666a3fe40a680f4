namespace Game;

/// <summary>Tells how many battalions the player's side has, and how many it may have.</summary>
public sealed class BattalionLabel : Component
{
    private int shown = -1;

    protected override void OnFrame()
    {
        var conquest = ConquestCampaign.instance;
        if (conquest.GetBattalionCountOfTeam(conquest.playerTeam) is var now && now == shown)
            return;
        shown = now;
        SetText($"<sprite index=0> {now} / {conquest.maxBattalions}");
    }

    public void SetText(string text) => GetInChildren<Text>()!.Value = text;
}
