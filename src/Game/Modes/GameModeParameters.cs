namespace Game;

/// <summary>The settings of one match. Menus fill them; everything in a running match reads them through <see cref="GameManager.GameParameters"/>.</summary>
public sealed class GameModeParameters
{
    public SceneObject? gameModePrefab;
    /// <summary>Team 1's share of the soldiers.</summary>
    public float balance;
    public bool useConquestRules;
    /// <summary>Battalions of each team in a campaign battle.</summary>
    public int[] conquestBattalions = new int[2];
    public bool playerHasAllWeapons = true;
    /// <summary>The sides swap their starting points.</summary>
    public bool reverseMode;
    public bool nightMode;
    /// <summary>Decided when the level starts, never by a menu.</summary>
    public bool halloweenMode;
    public bool noVehicles, noTurrets;
    /// <summary>The player hands out the spawn points before the match.</summary>
    public bool configFlags;
    public bool bloodExplosions;
    /// <summary>−1 only watches.</summary>
    public int playerTeam;
    /// <summary>Seconds between spawn waves.</summary>
    public int respawnTime = 10;
    /// <summary>Soldiers of both teams, the player among them.</summary>
    public int actorCount;
    /// <summary>Somebody asked for just so many soldiers; otherwise this machine's quality level decides.</summary>
    public bool hasExplicitActorCount;
    public int gameLength = 1;
    /// <summary>The menu's entry from which the match was started.</summary>
    public int loadedLevelEntry;
    /// <summary>What the player had chosen there, for when he comes back; none before he ever did.</summary>
    public Choice? chosen;

    /// <summary>
    /// Where a mission, a night, a map or the map editor decides something by itself, the menu still shows what the player wants. Mode, side
    /// and length are places in the menu's lists.
    /// </summary>
    public readonly record struct Choice(int Mode, int Side, int Length, bool IsNight, bool SwapsBases, bool HandsOutFlags, bool GivesAllWeapons, bool HasMoreBlood)
    {
        /// <summary>Only if the player has set them himself; otherwise they follow machine and map.</summary>
        public int? BotNumber { get; init; }
        public int? RespawnTime { get; init; }
        public float? Balance { get; init; }
    }
}
