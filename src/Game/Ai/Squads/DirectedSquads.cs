namespace Game;

/// <summary>Lets a Director script send squads out.</summary>
internal static class DirectedSquads
{
    /// <summary>"squad Otter 0 4 -180 -150 Harbour Rubber": Otter-1 to Otter-4 of team 0 appear at x −180, z −150 and attack the harbour, in a vehicle when one is named.</summary>
    [Directed("squad")]
    private static void Send(string name, int team, int men, float x, float z, string goal, string vehicle = "")
    {
        var members = new List<ActorController>(men);
        for (var i = 0; i < men; i++)
        {
            var actor = ActorManager.CreateAIActor(team);
            actor.name = actor.Object.Name = $"{name}-{i + 1}";
            var (placeX, placeZ) = (x + i % 3 * 1.5f, z - i / 3 * 1.5f);
            actor.SpawnAt(new Vector3(placeX, DirectedPlayer.GroundAt(placeX, placeZ), placeZ), Quaternion.Identity);
            members.Add(actor.controller);
        }
        var target = Array.Find(ActorManager.instance.spawnPoints, point => point.Name == goal) is { IsAlive: true } found ? found
            : throw new ArgumentException($"there is no {goal}, but {string.Join(", ", ActorManager.instance.spawnPoints.Select(point => point.Name))}");
        var source = ActorManager.ClosestSpawnPoint(members[0].actor.Position())!;
        var car = vehicle == "" ? null : DirectedVehicles.Find(vehicle);
        _ = new Squad(members, source, new Order(Order.OrderType.Attack, source, target, enabled: true), car);
    }
}
