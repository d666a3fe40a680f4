namespace Game;

/// <summary>Chooses where soldiers appear while the point is fought over: on the side away from the attackers.</summary>
public sealed partial class CapturePoint
{
    private const float CONTESTED_SPAWNPOINT_SAFE_DOT = 0.8f, MAX_PATROL_RADIUS = 70, CONTESTED_PATROL_CHANCE = 0.3f;

    /// <summary>The object whose children mark the places where defenders appear while the point is fought over.</summary>
    public Transform? contestedSpawnpointContainer;
    /// <summary>
    /// The object whose children mark where enemies appear, in modes that bring their own enemies, such as <see cref="SpookOpsMode"/>.
    /// </summary>
    public Transform? EnemiesSpawnpointContainer;
    [State] public List<Vector3> EnemiesSpawnpoints = [];
    /// <summary>The horizontal direction from the point to each place where defenders appear while it is fought over.</summary>
    [State] public Vector3[] contestedSpawnpointFlatDirection = [];
    [State] public bool[] contestedSpawnpointIsSafe = [];

    private void FindContestedPlaces()
    {
        if (EnemiesSpawnpointContainer)
            foreach (var place in EnemiesSpawnpointContainer.Children)
                EnemiesSpawnpoints.Add(place.Position);
        if (!contestedSpawnpointContainer)
            return;
        PutMarksOnGround(contestedSpawnpointContainer);
        var places = contestedSpawnpointContainer.Children;
        contestedSpawnpointFlatDirection = [.. places.Select(place => (place.Position - Transform.Position).ToGround().Normalized())];
        contestedSpawnpointIsSafe = new bool[places.Count];
        Array.Fill(contestedSpawnpointIsSafe, true);
    }

    /// <summary>Marks the places on an attacker's side as unsafe, since nobody should appear right in front of his gun.</summary>
    private void UpdateContestedSpawnpointSafeFlags(Vector3 attacker)
    {
        var direction = (attacker - Transform.Position).ToGround().Normalized();
        for (var i = 0; i < contestedSpawnpointIsSafe.Length; i++)
            contestedSpawnpointIsSafe[i] &= Vector3.Dot(direction, contestedSpawnpointFlatDirection[i]) < CONTESTED_SPAWNPOINT_SAFE_DOT;
    }

    public override Vector3 GetSpawnPosition() => isContested && contestedSpawnpointContainer ? GetSafeSpawnPosition() : base.GetSpawnPosition();

    /// <summary>A random safe place. If attackers are all around, it is a random unsafe one.</summary>
    public Vector3 GetSafeSpawnPosition()
    {
        var count = contestedSpawnpointIsSafe.Length;
        if (count == 0)
            return base.GetSpawnPosition();
        var start = Dice.Game.Range(0, count);
        for (var i = 0; i < count; i++)
            if (contestedSpawnpointIsSafe[(start + i) % count])
                return contestedSpawnpointContainer!.Children[(start + i) % count].Position;
        return contestedSpawnpointContainer!.Children[start].Position;
    }

    public Vector3 RandomContestedSpawnPointPosition() =>
        contestedSpawnpointIsSafe.Length > 0 ? Dice.Game.Pick(contestedSpawnpointContainer!.Children).Position : GenerateRandomSpawnPosition();

    public override Vector3 RandomPatrolPosition() =>
        contestedSpawnpointContainer && Dice.Game.Chance(CONTESTED_PATROL_CHANCE) ? RandomContestedSpawnPointPosition() : base.RandomPatrolPosition();

    public override float GotoRadius() => MathF.Min(captureRange * 0.9f, MAX_PATROL_RADIUS);
}
