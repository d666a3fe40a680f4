namespace Game;

/// <summary>
/// The soldiers who are seen at the end of a match: the best of the winners cheer around their flag, and a player who has lost sees some of his
/// own men in front of them. They are survivors of the battle, brought here while the screen is black.
/// </summary>
internal sealed class VictoryCrowd(Actor hero, Vector3 ahead, Vector3 camera)
{
    private const int WINNERS = 13, BEATEN = 5;
    private const float FIRST_ROW = 3.4f, NEXT_ROW = 1.9f, APART = 1.55f, BENT = 0.6f, STEEPEST = 1.4f, FLAG = 5.6f, AFTER_DEFEAT = 2.2f;
    private const float FLAGS_AWAY = 16, NEIGHBOURS = 25;

    private static readonly string[] cheers = ["cheer", "cheer leap", "cheer wave", "cheer"], griefs = ["beaten", "beaten kneel", "beaten"];

    private readonly Vector3 place = hero.Position();
    private int acting;

    /// <summary>Brings the soldiers to their places around the hero, where they cheer or mourn, and raises the flag.</summary>
    /// <param name="isDefeat">Whether the player has lost.</param>
    public void Gather(bool isDefeat)
    {
        foreach (var point in ActorManager.instance.spawnPoints)
            if (point is CapturePoint && Vector3.Distance(point.Transform.Position, place) < FLAGS_AWAY)
                point.Object.SetActive(false);      // the flag of this point would hang in front of the camera
        var back = isDefeat ? AFTER_DEFEAT : 0;
        if (isDefeat)
            Fill(MenOf(1 - hero.team).Take(BEATEN), griefs, BeatenSpots());
        else
            foreach (var enemy in MenOf(1 - hero.team).Where(enemy => enemy.IsOnFoot && Vector3.Distance(enemy.Position(), place) < NEIGHBOURS).ToList())
                Act(enemy, griefs);
        Fill(MenOf(hero.team).Take(WINNERS), cheers, Rows(back));
        if (hero.IsOnFoot)
            Act(hero, cheers);
        RaiseFlag(FLAG + back, isDefeat);
    }

    /// <summary>The living bots of a team, the best first, without those who cannot leave their place.</summary>
    private List<Actor> MenOf(int team) =>
        [.. ActorManager.AliveActorsOnTeam(team).Where(man => man.aiControlled && man != hero && IsFree(man)).OrderByDescending(man => man.score.Sum)];

    private static bool IsFree(Actor man) =>
        !man.fallenOver && !man.ladder && !man.parachuteDeployed && !man.immersedInWater && !(man.IsDriver() && man.seat!.vehicle!.IsAircraft());

    /// <summary>Places in half circles around the flag that are open towards the camera; in each row the middle comes first.</summary>
    private static IEnumerable<(float Right, float Ahead)> Rows(float back)
    {
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 7 - row % 2; i++)
            {
                var aside = (i + 1) / 2 * (i % 2 * 2 - 1) - row % 2 * 0.5f;
                yield return (aside * APART, FIRST_ROW + back + row * NEXT_ROW - BENT * MathF.Abs(aside));
            }
    }

    private static IEnumerable<(float Right, float Ahead)> BeatenSpots() => [(-1.5f, 1.9f), (1.7f, 2.2f), (-2.8f, 1.4f), (3, 1.6f), (-4, 1.2f)];

    private void Fill(IEnumerable<Actor> men, string[] acts, IEnumerable<(float Right, float Ahead)> spots)
    {
        using var free = spots.Select(spot => Find(spot.Right, spot.Ahead)).OfType<Vector3>().GetEnumerator();
        foreach (var man in men)
        {
            if (!free.MoveNext())
                return;
            man.LeaveSeat(forcedByFallingOver: false);
            man.SetPositionAndRotation(free.Current, Maths.Look((camera - free.Current).ToGround()));
            Act(man, acts);
        }
    }

    /// <summary>A place on the ground beside the hero; null if nobody can stand there or be seen.</summary>
    private Vector3? Find(float right, float forward)
    {
        var chest = place + 1.2f * Vector3.UnitY;
        var spot = chest + forward * ahead + right * Vector3.Cross(Vector3.UnitY, ahead);
        return !Physics.Linecast(chest, spot, Masks.LevelAndVehicles) && !Physics.CheckSphere(spot, 0.35f, Masks.LevelAndVehicles)
            && Physics.Raycast(spot, -Vector3.UnitY, out var ground, 1.2f + STEEPEST, Masks.LevelAndVehicles) && ground.Point.Y < place.Y + STEEPEST
            && !WaterLevel.IsInWater(ground.Point) ? ground.Point : null;
    }

    /// <summary>
    /// Makes a soldier play one of the animations, at another pace and moment than his neighbours. Draws no random numbers, so that a
    /// battle with the same seed stays the same.
    /// </summary>
    private void Act(Actor man, string[] acts)
    {
        acting++;
        man.Act(acts[acting % acts.Length], 0.86f + 0.26f * (acting * 0.618f % 1), acting * 0.37f % 1);
    }

    private void RaiseFlag(float distance, bool isDefeat)
    {
        if (Content.Load<Template>("prefabs/modes/victory") is not { } template)
            return;
        var scene = template.Make(null, place, Maths.Look(ahead));
        scene.Transform.Find(isDefeat ? "After a defeat" : "After a victory")!.Object.SetActive(true);
        var flag = scene.Transform.Find("Flag")!;
        if (Find(0, distance) is not { } ground)
        {
            flag.Object.SetActive(false);
            return;
        }
        flag.Position = ground;
        flag.Find("Cloth")!.Object.Get<Renderer>()!.SharedMaterial = hero.team == 0 ? RunForever.ins.BlueFlag : RunForever.ins.RedFlag;
    }
}
