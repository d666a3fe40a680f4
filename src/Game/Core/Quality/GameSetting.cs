namespace Game;

/// <summary>Removes scenery from the coast level if the player has chosen a lower graphics quality.</summary>
public sealed class GameSetting : SceneryTrimmer
{
    public SceneObject? DaPao, ZaiJu, EffectFire, EffectTree, Tree3, Props3, Props;

    protected override void Trim(int quality)
    {
        if (quality is 0 or 1)
            SwitchOff(DaPao, EffectFire, EffectTree, Tree3, Props3);
        if (quality == 0)
            SwitchOff(ZaiJu, Props);
    }
}
