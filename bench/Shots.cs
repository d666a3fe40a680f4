/*
 * Builds one battlefield, then plays frames on it with and without firing and reports the
 * difference. Run places the soldiers and fills the shooters list, and Play walks that list when
 * told to fire. Each measured run follows a longer one whose result is dropped. The quiet runs
 * come before the firing ones, so no shot fired by Play is under way while silence is measured.
 */
using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>What it costs when 200 soldiers fire: the frame with all shots and hits, less the same frame without them.</summary>
public sealed class Shots : Benchmark
{
    private readonly List<(Weapon Weapon, Vector3 Direction)> shooters = [];

    public override void Run()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Loop.Frame(1 / 60.0);
        var terrain = PhysicsWorlds.Hills();
        var dice = new Dice(3);
        for (var i = 0; i < 300; i++)
            PhysicsWorlds.Building(terrain, dice, new Vector3(12, 8, 10));
        new SceneObject("pools").Add<ProjectilePoolManager>().InitializePools(GameManager.instance.teamInfo);
        var rifle = WeaponManager.instance.weapons[0];
        var middle = terrain.Bounds.Center;
        for (var i = 0; i < 200; i++)
        {
            var team = i % 2;
            // The soldiers stand 1.5 apart along X, from -150 for i = 0 to 148.5 for i = 199. Even
            // ones stand at Z -60 and fire towards +Z, odd ones at +60 towards -Z.
            var place = middle + new Vector3((i - 100) * 1.5f, 0, team == 0 ? -60 : 60);
            place.Y = terrain.HeightAt(place) + 0.05f;
            var soldier = ActorManager.instance.actorPrefabBlue!.Copy(null, place).GetInChildren<Actor>()!;
            soldier.team = team;
            soldier.isInvulnerable = true;
            ActorManager.Register(soldier);
            soldier.SpawnAt(place, Maths.FromAngles(0, team * 180, 0));
            var weapon = soldier.EquipNewWeaponEntry(rifle, 0, autoEquip: true)!;
            weapon.configuration.ammo = weapon.ammo = -1;
            shooters.Add((weapon, team == 0 ? Vector3.UnitZ : -Vector3.UnitZ));
        }
        Play(600, fires: false);
        var silence = Play(300, fires: false);
        Play(1500, fires: true);     // runs until the code has been compiled at its best
        var battle = Play(300, fires: true);
        Report("shotsInFlight", Scenes.FindAll<Projectile>().Count(shot => shot.Object.IsActive), "");
        Report("fire200", (battle.Time - silence.Time) * 1000, "us");
        Report("fire200Garbage", battle.Bytes - silence.Bytes, "B");
    }

    /// <summary>Milliseconds and allocated bytes of a frame: the middle of many.</summary>
    private (double Time, double Bytes) Play(int frames, bool fires)
    {
        var times = new double[frames];
        // Read after the array is made, so the array is not counted. Allocations of other threads
        // are not counted either.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            if (fires)
                foreach (var (weapon, direction) in shooters)
                    weapon.Fire(direction, false);
            Loop.Frame(1 / 60.0);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;
        Array.Sort(times);
        // The time is the median, which a few slow frames hardly move: of 300 sorted times, the
        // one at index 150. The bytes are a mean.
        return (times[frames / 2], bytes);
    }
}
