namespace Game;

/// <summary>The settings of one match. Menus fill them; everything in a running match reads them through <see cref="GameManager.GameParameters"/>.</summary>
public sealed class GameModeParameters
{
    public SceneObject? gameModePrefab;
    /// <summary>Team 1's share of all soldiers, from 0 to 1.</summary>
    public float balance;
    public bool useConquestRules;
    /// <summary>Battalions of each team in a campaign battle.</summary>
    public int[] conquestBattalions = new int[2];
    public bool playerHasAllWeapons = true;
    /// <summary>Whether the sides swap their starting points.</summary>
    public bool reverseMode;
    public bool nightMode;
    /// <summary>Whether the match has the haunted night's look. Decided when the level starts, never by a menu.</summary>
    public bool halloweenMode;
    public bool noVehicles, noTurrets;
    /// <summary>Whether the player chooses before the battle who holds which spawn point.</summary>
    public bool configFlags;
    public bool bloodExplosions;
    /// <summary>The player's team; −1 if he only watches.</summary>
    public int playerTeam;
    /// <summary>Seconds between the waves in which the dead come back.</summary>
    public int respawnTime = 10;
    /// <summary>Soldiers of both teams, the player among them.</summary>
    public int actorCount;
    /// <summary>Whether somebody asked for exactly this number of soldiers; otherwise this machine's quality level decides.</summary>
    public bool hasExplicitActorCount;
    public int gameLength = 1;
    /// <summary>The number of the menu entry from which the match was started.</summary>
    public int loadedLevelEntry;
    /// <summary>What the player chose in the menu, to show it again when he comes back; null before his first choice.</summary>
    public Choice? chosen;

    /// <summary>
    /// The player's choices in the menu, kept even where a mission, a night, a map or the map editor decides otherwise for the match. Mode, side
    /// and length are positions in the menu's lists.
    /// </summary>
    public readonly record struct Choice(int Mode, int Side, int Length, bool IsNight, bool SwapsBases, bool HandsOutFlags, bool GivesAllWeapons, bool HasMoreBlood)
    {
        /// <summary>The number of soldiers, if the player has set it himself; null leaves it to machine and map.</summary>
        public int? BotNumber { get; init; }
        /// <summary>Seconds between respawns, if the player has set them himself; null leaves them to the map.</summary>
        public int? RespawnTime { get; init; }
        /// <summary>Team 1's share of all soldiers, if the player has set it himself; null leaves it to the map.</summary>
        public float? Balance { get; init; }
    }
}
