/*
 * Builds the smallest level on which a mode can start. The constructor fixes the match settings,
 * then Begin makes points, actors, orders and at last the mode, and lets a moment pass. Tests
 * change the settings before Begin and reach the level afterwards through the shared array of
 * points.
 */
namespace Game.Tests;

/// <summary>A bare level with a row of capture points, on which the rules of a mode run without a battle.</summary>
public abstract class ModeStage : Yard
{
    protected CapturePoint[] points = [];
    protected readonly GameModeParameters match;

    protected ModeStage()
    {
        match = GameManager.GameParameters();
        (match.hasExplicitActorCount, match.balance, match.playerTeam) = (true, 0.5f, -1);
        GameManager.instance.ingame = true;
    }

    /// <param name="owners">One for each point.</param>
    protected T Begin<T>(GameModeType type, int soldiers, params int[] owners) where T : GameModeBase =>
        Begin(() => GameManager.GetGameModePrefab(type)!.Copy().Get<T>()!, soldiers, owners);

    protected T Begin<T>(Func<T> make, int soldiers, params int[] owners) where T : GameModeBase
    {
        match.actorCount = soldiers;
        points = [.. owners.Select((owner, i) => Point(i, (SpawnPoint.Team)owner))];
        ActorManager.instance.StartGame();
        JoinPoints();
        new SceneObject("Orders").Add<OrderManager>().StartGame();
        // Made by a callback, so that points, actors and orders exist before the mode's own code
        // runs.
        var mode = make();
        mode.StartGame();
        mode.SetupOrders();
        Play(0.1f);
        return mode;
    }

    /// <summary>For modes that ask which points are neighbours.</summary>
    protected virtual void JoinPoints() { }

    protected static void Kill(int team, int count)
    {
        // The copy is taken first, because a death may change the list being walked. A count above
        // the number alive kills just those there are.
        foreach (var actor in ActorManager.AliveActorsOnTeam(team).Take(count).ToArray())
            actor.Die(default, null, isSilentKill: false);
    }

    private static CapturePoint Point(int number, SpawnPoint.Team owner)
    {
        var place = new SceneObject($"Point {number}");
        // Points stand 20 apart along X: number 0 at -60, number 1 at -40, number 3 at 0.
        place.Transform.Position = new Vector3(number * 20 - 60, 0, 0);
        return place.Add(new CapturePoint { shortName = place.Name, defaultOwner = owner, captureRange = 8, canCapture = false });
    }
}
