/*
 * Moves the ghost along paths to random places. Roam asks for a path at random intervals, the
 * seeker hands the result to TakePath, and FollowPath, called from OnFrame, uses up pathNodes from
 * the front. An empty list means that the ghost stands still and that Roam may ask again, which
 * also covers a failed search.
 */
namespace Game;

/// <summary>How the ghost wanders while nobody is near.</summary>
public sealed partial class Ghost
{
    private const float ROAM_MAX_DISTANCE = 30, FIRST_ROAM_TIME = 2, MIN_ROAM_TIME = 3, MAX_ROAM_TIME = 7, MOVEMENT_SPEED = 1.5f, NODE_REACHED_DISTANCE = 0.1f;
    private const float GROUND_RAY_START = 2, GROUND_RAY_LENGTH = 6;
    /// <summary>What the ghost can stand on: the ground, but no vehicles.</summary>
    private const int MOVEMENT_HIT_MASK = Masks.Ground & ~(1 << Vehicle.LAYER);

    private readonly List<Vector3> pathNodes = [];
    private PathRequester? seeker;
    private Vector3 spawnPoint;
    private float lastNodeDistance = float.MaxValue;

    private IEnumerator<Wait> Roam()
    {
        yield return Wait.Seconds(FIRST_ROAM_TIME);
        while (true)
        {
            yield return Wait.Seconds(Dice.Game.Range(MIN_ROAM_TIME, MAX_ROAM_TIME));
            if (pathNodes.Count == 0)
                StartPath();
        }
    }

    private void StartPath()
    {
        pathNodes.Clear();
        // A roamer measures from wherever it is and can drift across the level; any other ghost
        // measures from its spawn point, so its targets do not creep away.
        var center = isRoamer ? Transform.Position : spawnPoint;
        if (seeker)
            seeker.Start(Transform.Position, center + ROAM_MAX_DISTANCE * Dice.Game.InsideSphere.ToGround(), PathfindingManager.infantryGraphMask, TakePath);
    }

    private void TakePath(NavPath path)
    {
        if (path.Error)
            return;
        pathNodes.AddRange(path.Points);
        lastNodeDistance = float.MaxValue;
    }

    /// <summary>Moves the ghost one frame further along its path.</summary>
    /// <returns>Whether the ghost has somewhere to go.</returns>
    private bool FollowPath()
    {
        if (pathNodes.Count == 0)
            return false;
        var way = (pathNodes[0] - Transform.Position).ToGround();
        var (distance, direction) = (way.Length(), way.Normalized());
        var place = Transform.Position + direction * (MOVEMENT_SPEED * Clock.FrameTime);
        // The ray starts 2 metres above the new place and is 6 long, so it finds ground down to 4
        // metres below; without a hit the ghost keeps its height.
        if (Physics.Raycast(place + Vector3.UnitY * GROUND_RAY_START, -Vector3.UnitY, out var ground, GROUND_RAY_LENGTH, MOVEMENT_HIT_MASK))
            place = ground.Point;
        Transform.Position = place;
        if (!isInCombat)
            TurnTowards(direction, TURN_SPEED);
        // If the distance no longer shrinks, the node was passed or cannot be reached.
        if (distance < NODE_REACHED_DISTANCE || distance >= lastNodeDistance)
        {
            pathNodes.RemoveAt(0);
            // The next node is usually farther away than the one just reached; without this reset
            // it would count as passed at once.
            lastNodeDistance = float.MaxValue;
        }
        else
        {
            lastNodeDistance = distance;
        }
        return true;
    }

    private void TurnTowards(Vector3 direction, float speed)
    {
        if (direction != Vector3.Zero)
            Transform.Rotation = Maths.TurnTowards(Transform.Rotation, Maths.Look(direction), speed * Clock.FrameTime);
    }
}
