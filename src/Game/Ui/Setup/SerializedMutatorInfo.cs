using System.Text.Json.Serialization;

namespace Game;

/// <summary>An active mutator and its settings, as stored in a saved configuration.</summary>
public sealed class SerializedMutatorInfo : SerializedReference
{
    [JsonPropertyOrder(1)] public SerializedConfigurationField[] fields = [];

    public SerializedMutatorInfo() { }

    public SerializedMutatorInfo(MutatorEntry mutator)
    {
        Set(mutator.name, mutator.sourceMod);
        fields = [.. from field in mutator.configuration.GetAllFields()
                     where field is not MutatorConfigurationLabel
                     select new SerializedConfigurationField { id = field.id, serializedValue = field.SerializeValue() }];
    }

    /// <summary>Switches the mutator on. Settings that the file does not name keep their values.</summary>
    public void Deserialize()
    {
        if (GetMatchingMutator() is not { } mutator)
        {
            Log.Warning("Could not deserialize Mutator Info with name " + name);
            return;
        }
        mutator.isEnabled = true;
        foreach (var listed in fields)
            mutator.configuration.GetAllFields().FirstOrDefault(field => field.id == listed.id)?.DeserializeValue(listed.serializedValue);
    }

    public MutatorEntry? GetMatchingMutator()
    {
        var found = ModManager.instance.loadedMutators.Find(mutator => mutator.name == name && (mutator.sourceMod is null || IsFrom(mutator.sourceMod)));
        return found is { sourceMod: null } && sourceWorkshopId != 0 ? null : found;
    }
}

/// <summary>A mutator's setting and its value as text.</summary>
public sealed class SerializedConfigurationField
{
    public string id = "", serializedValue = "";
}
