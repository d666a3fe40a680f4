namespace Game;

/// <summary>Lets a Director script place the player in any scene and turn his head, and reports his state.</summary>
internal static class DirectedPlayer
{
    private const float FASTEST_TURN = 6;

    /// <summary><c>player 0 12 90</c>: spawns the player at this place with the weapons of his loadout, even if no match is running.</summary>
    [Directed("player")]
    private static IEnumerator<float> Place(float x, float z, float yaw = 0, float height = float.NaN)
    {
        foreach (var frame in WakeScene())
            yield return frame;
        if (!IngameUi.instance)
        {
            GameManager.instance.ingameUiPrefab!.Copy();
            GameManager.OfLevel<ProjectilePoolManager>().InitializePools(GameManager.instance.teamInfo);
        }
        if (!ActorManager.instance.player)
        {
            var made = GameManager.instance.playerPrefab!.Copy(null, new Vector3(0, 10000, 0), Quaternion.Identity).GetInChildren<Actor>()!;
            ActorManager.Register(made);
            GameManager.GameParameters().playerTeam = made.team;
            ((FpsActorController)made.controller).CloseLoadout();       // the player already has his loadout
            yield return 0;
        }
        if (float.IsNaN(height))
            height = GroundAt(x, z);
        var player = ActorManager.instance.player!;
        if (!player.dead)
            player.KillSilently();
        player.SpawnAt(new Vector3(x, height, z), Maths.FromAngles(0, yaw, 0), player.controller.GetLoadout());
    }

    /// <summary>Starts the parts of the game that soldiers need, for scenes that don't have them.</summary>
    internal static IEnumerable<float> WakeScene()
    {
        if (GameManager.instance)
            yield break;
        Startup.MakeServices();
        yield return 0;     // in this frame the services start, and load the game's content
        ActorManager.instance.StartGame();
    }

    internal static float GroundAt(float x, float z) =>
        Physics.Raycast(new Vector3(x, 500, z), -Vector3.UnitY, out var ground, 1000, Actor.PROJECT_TO_GROUND_MASK) ? ground.Point.Y : 0;

    /// <summary>Moves the mouse until the player has turned this many degrees to the right and down.</summary>
    [Directed("turn")]
    private static IEnumerator<float> Turn(float yaw, float pitch = 0)
    {
        var player = FpsActorController.instance;
        if (!player)
            throw new ArgumentException("there is no player");
        var steps = (int)MathF.Ceiling(MathF.Max(MathF.Max(MathF.Abs(yaw), MathF.Abs(pitch)) / FASTEST_TURN, 1));
        for (var i = 0; i < steps; i++)
        {
            var pixels = new Vector2(yaw, -pitch) / (steps * Input.UnitsPerPixel * player.mouseSensitivity);
            Input.Push(InputEvent.Move(Input.MousePosition, pixels));
            yield return 0;
        }
    }

    /// <summary><c>take SHOTGUN</c>: gives the player another weapon, chosen by a part of its name.</summary>
    [Directed("take")]
    private static void Take(string weapon)
    {
        var entry = WeaponManager.instance.allWeapons.Find(known => known.prefab && known.name.Contains(weapon, StringComparison.OrdinalIgnoreCase));
        ActorManager.instance.player!.EquipNewWeaponEntry(entry ?? throw new ArgumentException($"there is no {weapon}"), 0, autoEquip: true);
    }

    /// <summary>The direction in which the player looks or, if he sits at a mounted gun, in which the gun points.</summary>
    internal static Vector3 Ahead => FpsActorController.ActiveCamera!.Transform.Forward;

    [Reported("player")]
    private static object? Player => ActorManager.instance && ActorManager.instance.player is { IsAlive: true } player ? new
    {
        position = player.Position(),
        yaw = Maths.WrapAngle(Maths.Look(Ahead).ToAngles().Y),
        pitch = Maths.WrapAngle(Maths.Look(Ahead).ToAngles().X),
        player.health,
        player.dead,
        player.team,
        stance = player.stance.ToString(),
        weapon = player.activeWeapon ? player.activeWeapon.weaponEntry?.name ?? player.activeWeapon.Name : "",
        ammo = player.activeWeapon ? player.activeWeapon.ammo : 0,
        spare = player.activeWeapon ? player.activeWeapon.spareAmmo : 0,
        grounded = player.controller.OnGround(),
        ladder = player.IsOnLadder(),
        fallen = player.fallenOver,
        seat = player.seat && player.seat.vehicle ? $"{player.seat.vehicle.Name}-{player.seat.vehicle.seats.IndexOf(player.seat) + 1}" : "none",
    } : null;

    /// <summary>
    /// The enemies that the player could see, nearest first, with the number of degrees that he must turn right and down to face each of them.
    /// </summary>
    [Reported("foes")]
    private static object[] Foes => !ActorManager.instance || ActorManager.instance.player is not { IsAlive: true, dead: false, team: 0 or 1 } player ? []
        : [.. ActorManager.AliveActorsOnTeam(1 - player.team).Where(foe => ActorManager.ActorsCanSeeEachOther(player, foe))
            .OrderBy(foe => ActorManager.ActorsDistance(player, foe)).Take(5).Select(foe => Seen(Ahead, foe))];

    private static object Seen(Vector3 ahead, Actor foe)
    {
        var way = foe.CenterPosition() - GameManager.GetPlayerCameraPosition();
        var turn = Maths.Look(way).ToAngles() - Maths.Look(ahead).ToAngles();
        return new { name = foe.name, distance = way.Length(), yaw = Maths.WrapAngle(turn.Y), pitch = Maths.WrapAngle(turn.X), health = foe.health, stance = foe.stance.ToString() };
    }
}
