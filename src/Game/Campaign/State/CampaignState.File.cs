/*
 * Turns the campaign's state into XML and back. Writing goes through memory to SafeFile, and a
 * failure is logged instead of thrown. Reading goes through Read, which accepts a state only if
 * MakesSense finds that the rest of the game can index and look up what it needs.
 */
using System.Xml.Serialization;

namespace Game;

/// <summary>Saves the campaign in a file, and reads it again.</summary>
public sealed partial class CampaignState
{
    public const string AUTO_SAVE_FILE_NAME = "autosave.xml";

    /// <summary>
    /// Asking for the path also creates the folder, so a caller can write there at once; an
    /// existing folder is left as it is.
    /// </summary>
    public static string GetSavePath() => Directory.CreateDirectory(UserFiles.PathOf("Saves")).FullName;
    public static string GetAutoSavePath() => Path.Combine(GetSavePath(), AUTO_SAVE_FILE_NAME);
    public static bool AutoSaveFileExists() => File.Exists(GetAutoSavePath());

    public void SerializeAutoSave() => Serialize(GetAutoSavePath());

    /// <summary>Saves the campaign. If that fails, as on a full disk, the campaign goes on unsaved.</summary>
    public void Serialize(string path)
    {
        try
        {
            // The whole text is made in memory first, so an error while serializing leaves the
            // file on disk untouched.
            using var text = new MemoryStream();
            new XmlSerializer(typeof(CampaignState)).Serialize(text, this);
            SafeFile.Write(path, text.ToArray());
        }
        catch (Exception failure)
        {
            Log.Failure("The campaign could not be saved", failure);
        }
    }

    /// <summary>The saved campaign, or null. A file that makes no sense is put aside and counts as none.</summary>
    public static CampaignState? DeserializeAutoSave() => SafeFile.Read(GetAutoSavePath(), Read);

    /// <summary>
    /// Unlike DeserializeAutoSave, this lets a missing or senseless file reach the caller as an
    /// exception.
    /// </summary>
    public static CampaignState Deserialize(string path) => Read(File.ReadAllBytes(path));

    private static CampaignState Read(byte[] file)
    {
        using var text = new MemoryStream(file);
        var state = (CampaignState?)new XmlSerializer(typeof(CampaignState)).Deserialize(text);
        return state is not null && state.MakesSense() ? state : throw new InvalidDataException("this is no campaign that could be played on");
    }

    /// <summary>
    /// Turn -1 is valid, as no turn has begun yet, and so is owner -1, which is neither team. Place
    /// names must be unique because battles refer to places by name, and a running battle must name
    /// a place that exists. The array lengths matter because they are indexed by team and resource
    /// type. The last line accepts either no result or one with a valid winner and two counts.
    /// </summary>
    private bool MakesSense() =>
        turnNumber >= -1 && levels.Length > 0 && levels.All(level => level.objectName is not null && level.owner is >= -1 and <= 1)
        && levels.DistinctBy(level => level.objectName).Count() == levels.Length
        && resources.Length == 2 && resources.All(team => team is { resourceGain.Length: ConquestTeamResources.RESOURCES_MAX_COUNT, availableResources.Length: ConquestTeamResources.RESOURCES_MAX_COUNT })
        && teamTechStatus.Length == 2 && teamTechStatus.All(team => team is not null)
        && (!isInBattle || levels.Any(level => level.objectName == battleDestinationLevelClickable))
        && battleResult is null or { winningTeam: >= BattleResult.DRAW and <= 1, remainingBattalions.Length: 2 };
}
