namespace Game;

/// <summary>A complete set of bindings that a player can choose.</summary>
public sealed class KestinInputPreset : Component
{
    [State] public KestinInput.KeyBinds[] dictionaryKeys = [];
    [State] public KestinInput.Axis[] dictionaryValues = [];

    /// <summary>The two lists below as one, so that a template shows each action beside its keys.</summary>
    [Setting]
    public Dictionary<KestinInput.KeyBinds, KestinInput.Axis> Binds
    {
        get => dictionaryKeys.Zip(dictionaryValues).ToDictionary(pair => pair.First, pair => pair.Second);
        set => (dictionaryKeys, dictionaryValues) = ([.. value.Keys], [.. value.Values]);
    }
}
