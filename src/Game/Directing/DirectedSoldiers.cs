namespace Game;

/// <summary>Lets a Director script place soldiers by name, send them about and hurt them. They do nothing by themselves.</summary>
internal static class DirectedSoldiers
{
    /// <summary>Creates a bot at this place, even in a bare scene. Team 0 is blue.</summary>
    [Directed("soldier")]
    private static IEnumerator<float> Place(string name, int team, float x, float z, float yaw = 0)
    {
        foreach (var frame in DirectedPlayer.WakeScene())
            yield return frame;
        WeaponManager.instance.SetupAiWeaponEntries(WeaponManager.instance.allWeapons);
        var actor = ActorManager.CreateAIActor(team);
        actor.name = name;
        actor.Object.Name = name;
        actor.SpawnAt(new Vector3(x, DirectedPlayer.GroundAt(x, z), z), Maths.FromAngles(0, yaw, 0));
    }

    /// <summary>
    /// "runners 200 -129 -110 0 200": places 200 soldiers in ranks of ten, alternately of one side and the other; each runs 200 m ahead at his
    /// own pace.
    /// </summary>
    [Directed("runners")]
    private static IEnumerator<float> Run(int count, float x, float z, float yaw, float metres)
    {
        var turn = Maths.FromAngles(0, yaw, 0);
        for (var i = 0; i < count; i++)
        {
            var at = new Vector3(x, 0, z) + Vector3.Transform(new Vector3((i % 10 - 4.5f) * 2, 0, i / 10 * -2.2f), turn);
            var name = $"Runner-{i + 1}";
            for (var placing = Place(name, i % 2, at.X, at.Z, yaw); placing.MoveNext();)
                yield return placing.Current;
            at += Vector3.Transform(Vector3.UnitZ * metres, turn);
            Go(name, at.X, at.Z, Actor.Stance.Stand, sprints: i % 5 != 0);
        }
    }

    /// <summary>
    /// "walk Tom 3 40", "sprint Tom 3 40", "sneak …", "crawl …": sends a soldier to a place. He keeps his posture until the next such line.
    /// </summary>
    [Directed("walk")]
    private static void Walk(string name, float x, float z) => Go(name, x, z, Actor.Stance.Stand, sprints: false);

    [Directed("sprint")]
    private static void Sprint(string name, float x, float z) => Go(name, x, z, Actor.Stance.Stand, sprints: true);

    [Directed("sneak")]
    private static void Sneak(string name, float x, float z) => Go(name, x, z, Actor.Stance.Crouch, sprints: false);

    [Directed("crawl")]
    private static void Crawl(string name, float x, float z) => Go(name, x, z, Actor.Stance.Prone, sprints: false);

    /// <summary>"hit Tom LeftLowerLeg 30 120": hits a soldier's bone from the side, with this loss of health and balance.</summary>
    [Directed("hit")]
    private static void Hit(string name, string bone, float damage, float balance, float force = 200)
    {
        var actor = Find(name);
        var place = actor.ragdoll.HumanBoneTransformActive(Enum.Parse<HumanBone>(bone)).Position;
        actor.Damage(null, new(damage, balance, place, Vector3.UnitX, force * Vector3.UnitX));
    }

    /// <summary>"lift Tom 20": moves a soldier up to this height in the level, from where he falls.</summary>
    [Directed("lift")]
    private static void Lift(string name, float height)
    {
        var actor = Find(name);
        actor.SetPositionAndRotation(actor.Position() with { Y = height }, actor.Transform.Rotation);
    }

    [Directed("blast")]
    private static void Blast(float x, float y, float z) =>
        ActorManager.Explode(null, new Vector3(x, y, z), new ExplodingProjectile.ExplosionConfiguration(), Vehicle.ArmorRating.HeavyArms, reduceFriendlyDamage: false);

    /// <summary>"fire Tom 0 1 30": a soldier shoots at this place until he is sent elsewhere.</summary>
    [Directed("fire")]
    private static void Fire(string name, float x, float y, float z)
    {
        var mind = (AiActorController)Find(name).controller;
        mind.LookAt(new Vector3(x, y, z));
        mind.shooting.fire = true;
    }

    private static void Go(string name, float x, float z, Actor.Stance posture, bool sprints)
    {
        var mind = (AiActorController)Find(name).controller;
        (mind.heldStance, mind.isSprinting) = (posture, sprints);
        mind.shooting.fire = false;
        mind.GotoDirect(new Vector3(x, 0, z));
    }

    internal static Actor Find(string name) =>
        ActorManager.instance.actors.Find(actor => actor.name == name) is { IsAlive: true } found ? found : throw new ArgumentException($"there is no soldier {name}");

    /// <summary>All soldiers by name: where each of them is, and in which state.</summary>
    [Reported("soldier")]
    private static Dictionary<string, object> All => !ActorManager.instance ? [] : ActorManager.instance.actors.DistinctBy(actor => actor.name).ToDictionary(actor => actor.name, actor => (object)new
    {
        position = actor.Position(), actor.health, actor.balance, actor.dead, actor.fallenOver, parachute = actor.parachuteDeployed, stance = actor.stance.ToString(),
    });
}
