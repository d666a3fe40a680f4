namespace Game.Tests;

/// <summary>Base of tests that shoot: the game's own weapons, soldiers to hold them and targets to hit.</summary>
public abstract class FiringRange : FreshGame
{
    protected FiringRange()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Play(0.1f);
    }

    /// <summary>As in a match; without it every shot is made anew, which spares a test the loading of all weapons.</summary>
    protected static void UsePools() => new SceneObject("pools").Add<ProjectilePoolManager>().InitializePools(GameManager.instance.teamInfo);

    protected static WeaponManager.WeaponEntry Entry(string file) =>
        Array.Find(WeaponManager.instance.weapons, entry => entry.template == "prefabs/weapons/" + file)!;

    /// <summary>A weapon in nobody's hands, ready to fire ahead along z.</summary>
    protected static Weapon Ready(string file)
    {
        var weapon = Entry(file).prefab!.Copy().Get<Weapon>()!;
        weapon.Unholster();
        Play(1);
        return weapon;
    }

    /// <summary>A plain weapon whose settings a test states itself.</summary>
    protected static T Plain<T>(Weapon.Configuration configuration) where T : Weapon, new()
    {
        var holder = new SceneObject("gun");
        holder.SetActive(false);
        var weapon = holder.Add(new T { configuration = configuration });
        configuration.unholsterTime = 0;
        configuration.muzzles = [weapon.Transform];
        holder.SetActive(true);
        weapon.Unholster();
        Play(0.05f);
        return weapon;
    }

    protected static PracticeTarget Target(Vector3 position, int team = 1, float size = 1)
    {
        var stand = new SceneObject("target");
        stand.Transform.Position = position;
        var part = new SceneObject("part", stand) { Layer = Hitbox.LAYER };
        part.Add(new BoxCollider { Size = new Vector3(size, size, 0.2f) });
        part.Add<Hitbox>();
        var target = stand.Add<PracticeTarget>();
        target.team = team;
        return target;
    }

    /// <summary>A bot who waits to be spawned.</summary>
    protected static Actor Soldier(int team, Vector3? position = null)
    {
        var soldier = ActorManager.instance.actorPrefabBlue!.Copy(null, position ?? new Vector3(0, 0, -10)).GetInChildren<Actor>()!;
        soldier.team = team;
        ActorManager.Register(soldier);
        return soldier;
    }

    /// <summary>Holds the trigger for so many seconds.</summary>
    protected static void Hold(Weapon weapon, float seconds, Vector3? direction = null)
    {
        for (var frames = (int)MathF.Round(seconds * 60); frames > 0; frames--)
        {
            weapon.Fire(direction ?? Vector3.UnitZ, useMuzzleDirection: false);
            Loop.Frame(1 / 60.0);
        }
        weapon.StopFire();
    }
}
