namespace Game;

/// <summary>A complete set of key bindings that a player can choose.</summary>
public sealed class KestinInputPreset : Component
{
    [State] public KestinInput.KeyBinds[] dictionaryKeys = [];
    [State] public KestinInput.Axis[] dictionaryValues = [];

    /// <summary>
    /// All bindings as templates write them: each action with its keys. They are stored in <see cref="dictionaryKeys"/> and
    /// <see cref="dictionaryValues"/>.
    /// </summary>
    [Setting]
    public Dictionary<KestinInput.KeyBinds, KestinInput.Axis> Binds
    {
        get => dictionaryKeys.Zip(dictionaryValues).ToDictionary(pair => pair.First, pair => pair.Second);
        set => (dictionaryKeys, dictionaryValues) = ([.. value.Keys], [.. value.Values]);
    }
}
