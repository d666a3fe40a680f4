namespace Game;

/// <summary>Fills a match with bots.</summary>
public sealed partial class ActorManager
{
    public LateTemplate? actorPrefabBlue, actorPrefabRed;
    /// <summary>The templates of the game's own vehicles and turrets. The number of a kind is its index.</summary>
    public LateTemplate?[] defaultVehiclePrefabs = [], defaultTurretPrefabs = [];

    public static SceneObject? DefaultVehicle(VehicleSpawner.VehicleSpawnType type) => Ready(instance.defaultVehiclePrefabs, (int)type);
    public static SceneObject? DefaultTurret(TurretSpawner.TurretSpawnType type) => Ready(instance.defaultTurretPrefabs, (int)type);

    private static SceneObject? Ready(LateTemplate?[] prefabs, int type)
    {
        ModManager.instance.RegisterBuiltIn();
        return prefabs.ElementAtOrDefault(type);
    }

    /// <summary>The number of soldiers that suits the chosen quality level.</summary>
    public static int UsualActorCount => Options.GetDropdown(OptionDropdown.Id.Quality) switch { 0 => 20, 1 => 30, _ => 40 };

    /// <summary>Creates the bots of both teams. The player takes one of the places in his team.</summary>
    /// <param name="ignoreBalance">Whether both sides are equally strong, whatever the match's settings say.</param>
    public static void CreateDefaultAiActors(bool ignoreBalance)
    {
        var parameters = GameManager.GameParameters();
        if (!parameters.hasExplicitActorCount)
            parameters.actorCount = UsualActorCount;
        var team1 = ignoreBalance ? parameters.actorCount / 2 : (int)MathF.Round(parameters.balance * parameters.actorCount);
        var team0 = parameters.actorCount - team1;
        InitializeAiActors(
            Math.Max(team0 - (parameters.playerTeam == 0 ? 1 : 0), 0),
            Math.Max(team1 - (parameters.playerTeam == 1 ? 1 : 0), 0));
    }

    public static Dictionary<int, List<Actor>> InitializeAiActors(int team0Count, int team1Count)
    {
        (instance.team0Bots, instance.team1Bots) = (team0Count, team1Count);
        return new() { [0] = Create(0, team0Count), [1] = Create(1, team1Count) };

        static List<Actor> Create(int team, int count) => [.. Enumerable.Range(0, count).Select(_ => CreateAIActor(team))];
    }

    public static Actor CreateAIActor(int team)
    {
        // Soldiers wait far above the level until they are spawned, where nobody meets them.
        var template = team == 0 ? instance.actorPrefabBlue : instance.actorPrefabRed;
        var actor = template!.Copy(null, new Vector3(0, 10000, 0), Quaternion.Identity).GetInChildren<Actor>()!;
        actor.SetTeam(team);
        actor.name = instance.DrawName(team);
        Register(actor);
        return actor;
    }

    /// <summary>Lets the player continue in the body of one of his bots, with that bot's weapons, seat or ladder.</summary>
    public static void PlayerTakeOverBot(Actor targetActor)
    {
        if (!FpsActorController.instance || FpsActorController.instance.actor is not { IsAlive: true } player)
            return;
        if (!player.dead)
            player.KillSilently();
        player.SpawnAt(targetActor.Position(), Maths.Look(targetActor.controller.FacingDirection()), CopyLoadoutOfActor(targetActor));
        player.TakeOverWeapons(targetActor);
        var seat = targetActor.seat;
        if (seat)
        {
            targetActor.LeaveSeat(forcedByFallingOver: false);
            player.EnterSeat(seat, kickOutOccupant: false);
        }
        else
        {
            player.ForceStance(targetActor.fallenOver ? Actor.Stance.Prone : targetActor.stance);
        }
        TakeOverSquad(FpsActorController.instance.playerSquad, targetActor);
        if (targetActor.ladder)
            player.GetOnLadderAtHeight(targetActor.ladder, targetActor.ladderHeight);
        if (targetActor.parachuteDeployed)
            player.DeployParachute();
        targetActor.KillSilently();
    }

    private static void TakeOverSquad(Squad? playerSquad, Actor former)
    {
        if (playerSquad is null || former.controller is not AiActorController { isSquadLeader: true, squad: { } squad })
            return;
        if (squad.squadVehicle)
            playerSquad.OwnVehicle(squad.squadVehicle);
        squad.JoinSquad(playerSquad);
    }

    /// <summary>Makes a loadout of what the soldier carries now.</summary>
    public static WeaponManager.LoadoutSet CopyLoadoutOfActor(Actor actor)
    {
        return new() { primary = Entry(0), secondary = Entry(1), gear1 = Entry(2), gear2 = Entry(3), gear3 = Entry(4) };

        WeaponManager.WeaponEntry? Entry(int slot) => actor.weapons[slot] is { IsAlive: true } weapon ? weapon.weaponEntry : null;
    }
}
