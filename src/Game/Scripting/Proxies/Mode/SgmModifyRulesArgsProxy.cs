/*
 * Passes a script's reads and writes through to one SgmModifyRulesArgs object, so the changes are
 * there for whoever holds that object afterwards. Difficulty has no setter: a script can take it
 * into account but cannot change it here.
 */
namespace Game;

/// <summary>The rules of a match that a scripted mode may change before the match begins.</summary>
[Proxy("SgmModifyRulesArgs")]
public static class SgmModifyRulesArgsProxy
{
    extension(SgmModifyRulesArgs self)
    {
        public bool noVehicles { get => self.noVehicles; set => self.noVehicles = value; }
        public bool noTurrets { get => self.noTurrets; set => self.noTurrets = value; }
        public bool nightMode { get => self.nightMode; set => self.nightMode = value; }
        public bool spawnDeadActors { get => self.spawnDeadActors; set => self.spawnDeadActors = value; }
        public WTeam playerTeam { get => self.playerTeam; set => self.playerTeam = value; }
        public float balance { get => self.balance; set => self.balance = value; }
        public int difficulty => self.difficulty;
    }
}
