/*
 * CreateScenario first hands each spawn point to the defenders as a ghost, then SpawnScenarios
 * draws tasks and ActivateScenario binds each to a point. Activation fills activeScenarios,
 * scenarioAtSpawn and activeObjectives, which the rest of the mode reads to measure distances, run
 * the tasks and detect the end. Points that were not used up go to FindAttackerSpawn as possible
 * starts for the squad.
 */
namespace Game;

/// <summary>Chooses the mission's tasks and their places.</summary>
public sealed partial class SpecOpsMode
{
    /// <summary>The kinds of tasks. A mission has at most one of each.</summary>
    public enum Task { Destroy, Assassinate, Clear, Sabotage }

    public Task[] tasks = [Task.Destroy, Task.Assassinate, Task.Clear, Task.Sabotage];

    private void CreateScenario()
    {
        InitializeSpawnPoints();
        // The argument is evaluated first, so the scenarios exist by the time FindAttackerSpawn
        // measures its distance to them.
        FindAttackerSpawn(SpawnScenarios());
    }

    /// <summary>Gives all spawn points to the enemy, and leaves only transport vehicles there.</summary>
    private void InitializeSpawnPoints()
    {
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            point.SetOwner(defendingTeam, initialOwner: true);
            point.SetGhost(true);
            if (point is CapturePoint flag)
                flag.canCapture = false;
            foreach (var spawner in point.vehicleSpawners)
            {
                spawner.respawnType = VehicleSpawner.RespawnType.Never;
                if (spawner.typeToSpawn == VehicleSpawner.VehicleSpawnType.JeepMachineGun)
                    spawner.typeToSpawn = VehicleSpawner.VehicleSpawnType.Jeep;
                // Must follow the change of type above, so that a former machine gun jeep is
                // judged as a plain jeep.
                spawner.Enabled = spawner.IsTransportType();
            }
        }
    }

    /// <summary>Picks tasks at random and gives each a place; those that need a vehicle choose first. Returns the points that are left.</summary>
    private List<SpawnPoint> SpawnScenarios()
    {
        var candidates = tasks.Select(static task => task switch
        {
            Task.Destroy => new DestroyScenario(),
            Task.Assassinate => new AssassinateScenario(),
            Task.Clear => new ClearScenario(),
            _ => (SpecOpsScenario)new SabotageScenario(),
        }).ToList();
        var available = ActorManager.instance.spawnPoints.ToList();
        var targets = available.FindAll(static point => point.vehicleSpawners.Exists(static spawner => spawner.GetPrefab() && DestroyScenario.IsHighValueType(spawner.typeToSpawn)));
        if (targets.Count == 0)
            targets = available.FindAll(static point => point.vehicleSpawners.Exists(static spawner => spawner.GetPrefab()));
        // A game length of 2 asks for three tasks. On a tiny map with three points only two are
        // wanted, which leaves one point where the squad can begin.
        var wanted = Math.Min(GameManager.GameParameters().gameLength + 1, available.Count - (tinyMap ? 1 : 0));
        var others = new List<SpecOpsScenario>();
        for (var drawn = 0; drawn < wanted && candidates.Count > 0 && available.Count > 0; drawn++)
        {
            var scenario = Take(candidates);
            if (scenario is not DestroyScenario)
            {
                others.Add(scenario);
            }
            else if (targets.Count == 0)
            {
                // Nothing can be destroyed here, so one more draw makes up for this one. The loop
                // still ends, because Take has already removed the candidate.
                wanted++;
            }
            else
            {
                var point = Dice.Game.Pick(targets);
                available.Remove(point);
                if (ActivateScenario(scenario, point))
                    continue;
                Log.Error($"Failed to initialize scenario {scenario}, replace it with a new scenario");
                wanted++;
            }
        }
        // These take any point, so they wait until the destroy task has had its pick of the few
        // with suitable vehicles.
        foreach (var scenario in others)
            if (available.Count > 0)
                ActivateScenario(scenario, Take(available));
        // A mission without a task has no end.
        if (activeScenarios.Count == 0)
            ActivateScenario(new ClearScenario(), available.Count > 0 ? Take(available) : Dice.Game.Pick(ActorManager.instance.spawnPoints));
        ObjectiveUi.SortEntries();
        return available;
    }

    private bool ActivateScenario(SpecOpsScenario scenario, SpawnPoint point)
    {
        Log.Info($"Initializing {scenario} at {point.shortName}");
        try
        {
            scenario.Initialize(this, point);
        }
        catch (Exception failure)
        {
            Log.Failure($"{scenario}", failure);
            return false;
        }
        // Reached only if Initialize did not throw, so a failed scenario is in none of the lists
        // and its point stays a ghost.
        point.SetGhost(false);
        activeScenarios.Add(scenario);
        scenarioAtSpawn[point] = scenario;
        activeObjectives.Add(scenario);
        return true;
    }

    private static T Take<T>(List<T> list)
    {
        var taken = Dice.Game.Pick(list);
        list.Remove(taken);
        return taken;
    }
}
