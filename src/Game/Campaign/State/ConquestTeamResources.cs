namespace Game;

/// <summary>The resources that one team has, and those that it gains each turn, both by <see cref="ResourceType"/>.</summary>
public sealed class ConquestTeamResources
{
    public const int RESOURCES_MAX_COUNT = 16;

    public int[] resourceGain = new int[RESOURCES_MAX_COUNT];
    public int[] availableResources = new int[RESOURCES_MAX_COUNT];

    public void Clear()
    {
        Array.Clear(resourceGain);
        Array.Clear(availableResources);
    }
}
