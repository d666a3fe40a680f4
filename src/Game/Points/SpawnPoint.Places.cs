namespace Game;

/// <summary>Finds places around a spawn point where soldiers appear, walk about and land.</summary>
public partial class SpawnPoint
{
    private const float SPAWN_SPREAD = 3, GROUND_SEARCH_HEIGHT = 3;
    private const float EYES = 1.5f, VIEW = 60;
    private const int ENOUGH_PLACES_TO_PATROL = 10, TRIES_FOR_VIEW = 20;

    /// <summary>Places that the level's maker chose for helicopters to land.</summary>
    public Transform[] helicopterLandingZones = [];
    public readonly List<LandingZone> landingZones = [];
    [State] public bool hasGeneratedLandingZone;
    [State] public Vector3 generatedLandingZone;

    /// <summary>
    /// Hides the objects with which a level's maker has marked places, since only he needs to see them, and puts them on the ground.
    /// </summary>
    private protected static void PutMarksOnGround(Transform container)
    {
        foreach (var mark in container.Object.GetAllInChildren<Renderer>(includeInactive: true))
        {
            mark.Enabled = false;
            if (Physics.Raycast(mark.Transform.Position + new Vector3(0, 0.5f, 0), -Vector3.UnitY, out var ground, 3, 1))
                mark.Transform.Position = ground.Point + new Vector3(0, 0.5f, 0);
        }
    }

    public virtual Vector3 GetSpawnPosition()
    {
        var place = RandomSpawnPointPosition();
        for (var tries = 0; tries < 8 && IsTaken(place); tries++)
            place = RandomSpawnPointPosition();
        return place;
    }

    /// <summary>Chooses the place where the player appears, facing a goal: the one from which houses and guns block his view least.</summary>
    public Vector3 GetSpawnPosition(Vector3 goal, out Quaternion heading)
    {
        var (best, farthest) = (Vector3.Zero, -1f);
        for (var tries = 0; tries < TRIES_FOR_VIEW && farthest < VIEW; tries++)
        {
            var place = GetSpawnPosition();
            var view = Physics.SphereCast(new Ray(place + EYES * Vector3.UnitY, Ahead(place)), 0.7f, out var hit, VIEW, Masks.LevelAndVehicles) ? hit.Distance : VIEW;
            if (view > farthest)
                (best, farthest) = (place, view);
        }
        heading = Maths.Look(Ahead(best));
        return best;

        Vector3 Ahead(Vector3 place) => (goal - place).ToGround().Normalized();
    }

    /// <summary>Whether a soldier stands at this place.</summary>
    private static bool IsTaken(Vector3 place)
    {
        foreach (var actor in ActorManager.instance.actors)
            if (!actor.dead && Vector3.DistanceSquared(actor.Position(), place) < 1)
                return true;
        return false;
    }

    public Vector3 RandomSpawnPointPosition() => spawnpointContainer && spawnpointContainer.Children.Count > 0
        ? Dice.Game.Pick(spawnpointContainer.Children).Position
        : GenerateRandomSpawnPosition();

    public Vector3 GenerateRandomSpawnPosition() => OnGround(Transform.Position + SPAWN_SPREAD * Dice.Game.InsideSphere.ToGround());

    public Vector3 RandomPositionInCaptureZone()
    {
        var (sin, cos) = MathF.SinCos(Dice.Game.Range(0, MathF.Tau));
        return OnGround(Transform.Position + GotoRadius() * MathF.Sqrt(Dice.Game.Value) * new Vector3(cos, 0, sin));
    }

    public virtual Vector3 RandomPatrolPosition() =>
        spawnpointContainer && spawnpointContainer.Children.Count > ENOUGH_PLACES_TO_PATROL ? RandomSpawnPointPosition() : RandomPositionInCaptureZone();

    /// <summary>Metres around the point over which soldiers who are sent there spread.</summary>
    public virtual float GotoRadius() => 20;

    public Vector3 GetLandingZone() => helicopterLandingZones.Length > 0 ? Dice.Game.Pick(helicopterLandingZones).Position
        : hasGeneratedLandingZone ? generatedLandingZone : RandomPositionInCaptureZone();

    public bool HasAnyLandingZone() => hasGeneratedLandingZone || HasCustomLandingZone();
    public bool HasCustomLandingZone() => helicopterLandingZones.Length > 0;
    public void SetGeneratedHelicopterLandingZone(Vector3 position) => (generatedLandingZone, hasGeneratedLandingZone) = (position, true);
    public void AddLandingZone(LandingZone lz) => landingZones.Add(lz);

    private static Vector3 OnGround(Vector3 place) =>
        Physics.Raycast(place + new Vector3(0, GROUND_SEARCH_HEIGHT, 0), -Vector3.UnitY, out var ground) ? ground.Point : place;
}
