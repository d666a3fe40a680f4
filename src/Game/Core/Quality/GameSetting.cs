namespace Game;

/// <summary>Thins out the scenery of the coast where the machine is weak.</summary>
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
