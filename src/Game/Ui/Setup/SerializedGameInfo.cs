using System.Text.Encodings.Web;
using System.Text.Json;

namespace Game;

/// <summary>
/// A saved configuration as its file holds it: what both teams fight with, and which mutators run. Things are named together with the pack
/// that they came with, so that a file stays valid when packs are added, removed or reordered.
/// </summary>
public sealed class SerializedGameInfo
{
    private static readonly JsonSerializerOptions form = new()
    {
        IncludeFields = true, WriteIndented = true, RespectNullableAnnotations = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public SerializedTeamInfo[]? teamInfo;
    /// <summary>The mutators that run. Null leaves them as they are; an empty list switches all of them off.</summary>
    public SerializedMutatorInfo[]? mutatorInfo;
    public bool playerHasAllWeapons = true;

    public SerializedGameInfo() { }

    public SerializedGameInfo(GameInfoContainer container)
    {
        teamInfo = [.. container.team.Select(team => new SerializedTeamInfo(team))];
        mutatorInfo = [.. ModManager.GetAllEnabledMutators().Select(mutator => new SerializedMutatorInfo(mutator))];
    }

    public void WriteToFile(string path) => SafeFile.Write(path, JsonSerializer.Serialize(this, form));

    /// <summary>
    /// Reads a saved configuration and applies it to the teams. If the file is damaged or says nothing of teams, this throws before
    /// anything has changed.
    /// </summary>
    public static SerializedGameInfo DeserializeFile(string path, GameInfoContainer target)
    {
        var info = JsonSerializer.Deserialize<SerializedGameInfo>(JsonText.WithoutNulls(File.ReadAllText(path)), form);
        if (info?.teamInfo is null || info.mutatorInfo is { } mutators && mutators.Any(mutator => mutator is null || mutator.fields.Contains(null)))
            throw new InvalidDataException("It is no configuration of this game.");
        info.Deserialize(target);
        return info;
    }

    /// <summary>The folders of mods that the configuration needs, but that are gone or switched off. What they bring is left out.</summary>
    public IEnumerable<string> MissingMods() => (teamInfo ?? []).SelectMany(static team => team.References).Concat(mutatorInfo ?? [])
        .Where(static thing => thing.sourceDirectory.Length > 0 && !ModManager.instance.mods.Exists(mod => mod.bundle is not null && thing.IsFrom(mod)))
        .Select(static thing => thing.sourceDirectory).Distinct();

    public void Deserialize(GameInfoContainer target)
    {
        // All that can fail comes first, while nothing has changed yet.
        var teams = (teamInfo ?? []).Take(target.team.Length).Select(team => team.Deserialize()).ToArray();
        teams.CopyTo(target.team, 0);
        if (mutatorInfo is null)
            return;
        foreach (var mutator in ModManager.instance.loadedMutators)
            mutator.isEnabled = false;
        foreach (var mutator in mutatorInfo)
            mutator.Deserialize();
    }
}
