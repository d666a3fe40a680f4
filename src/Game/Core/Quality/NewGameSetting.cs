namespace Game;

/// <summary>
/// Removes scenery from the level "Sence_TPY" if the player has chosen a lower graphics quality. At the lowest, two of three trees go as
/// well.
/// </summary>
public sealed class NewGameSetting : SceneryTrimmer
{
    private const int TREES_FOR_ONE = 3;

    public SceneObject? Mid_cao, Mid_CzechHedgehog, Mid_mub_TPY, Low_detall, Dapao, MidStone, ZaiJu, Low_Tree;

    protected override void Trim(int quality)
    {
        if (quality is 0 or 1)
            SwitchOff(Mid_cao, Mid_CzechHedgehog, Mid_mub_TPY, Dapao, MidStone);
        if (quality != 0)
            return;
        SwitchOff(Low_detall, ZaiJu);
        var trees = Low_Tree!.Transform.Children;
        for (var i = 0; i < trees.Count; i++)
            trees[i].Object.SetActive(i % TREES_FOR_ONE == 0);
    }
}
