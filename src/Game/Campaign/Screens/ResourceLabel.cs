namespace Game;

/// <summary>Tells how much the player's side has of one resource, and what the next turn brings.</summary>
public sealed class ResourceLabel : Component
{
    public ResourceType resourceType;
    private (int Amount, int Gain) shown = (-1, -1);

    protected override void OnFrame()
    {
        var purse = CampaignBase.cachedState!.resources[CampaignBase.instance.playerTeam];
        var now = (purse.availableResources[(int)resourceType], purse.resourceGain[(int)resourceType]);
        if (now == shown)
            return;
        shown = now;
        SetText($"{ConquestCampaign.GetResourceSpriteTag(resourceType)} {shown.Amount}  (+{shown.Gain})");
    }

    public void SetText(string text) => GetInChildren<Text>()!.Value = text;
}
