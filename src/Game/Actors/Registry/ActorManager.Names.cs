namespace Game;

/// <summary>The names of bots.</summary>
public sealed partial class ActorManager
{
    private const string BOT_NAME_FILE = "botnames.txt", NO_NAMES = "NO CUSTOM NAMES :(";
    /// <summary>The greatest number of letters in a name: longer ones would not fit into the HUD.</summary>
    private const int LONGEST_NAME = 30;

    public ActorNameSet defaultActorNameSet = new(), defaultEnglishActorNameSet = new();
    /// <summary>Names that no bot has yet.</summary>
    [State] public ActorNameSet actorNameSet = new();

    private ActorNameSet BuiltInNames => GameManager.gameLanguage == "en" ? defaultEnglishActorNameSet : defaultActorNameSet;

    /// <summary>Reads the set of names that the player chose in the options.</summary>
    public static void LoadActorNameSet() =>
        instance.actorNameSet = Options.GetDropdown(OptionDropdown.Id.BotNames) > 0 ? LoadCustomActorNameSet() : instance.BuiltInNames.Clone();

    /// <summary>Reads the player's own names from a file with one on each line.</summary>
    public static ActorNameSet LoadCustomActorNameSet()
    {
        try
        {
            var names = File.ReadAllLines(UserFiles.PathOf(BOT_NAME_FILE)).Select(ReadableName).Where(static name => name.Length > 0).ToList();
            if (names.Count > 0)
                return new ActorNameSet { names = names };
            Log.Warning("Custom names length is 0");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"No custom names: {failure.Message}");
        }
        return new ActorNameSet { names = [NO_NAMES] };
    }

    private static string ReadableName(string line) =>
        string.Concat(line.EnumerateRunes().Where(static letter => !Letters.IsUnseen(letter.Value)).Take(LONGEST_NAME)).Trim();

    /// <summary>Picks a name. No name is used twice before all have been used once.</summary>
    private string DrawName(int team)
    {
        if (team == 1 && GameManager.instance.isZombieMode)
            return $"变异者{Dice.Game.Range(1, 5)}级";
        if (actorNameSet.names.Count == 0)
            actorNameSet = BuiltInNames.Clone();
        var names = actorNameSet.names;
        if (names.Count == 0)
            return $"Bot {actors.Count}";
        var index = Dice.Game.Range(0, names.Count);
        var name = names[index];
        names.RemoveAt(index);
        return name;
    }
}
