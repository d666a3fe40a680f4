using Game;

namespace Bench;

/// <summary>
/// All seven waves of a haunted night on both levels. The player stands at the anomaly and shoots; whatever hurts him is healed at once and
/// counted. For each wave: how long it took, what it would have cost him, and how many comrades are left.
/// </summary>
public sealed class Waves : Benchmark
{
    private const float LONGEST = 600, PLENTY = 100000;

    public override void Run()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Loop.Frame(1 / 60.0);
        foreach (var level in new[] { "Sence_00", "Sence_TPY" })
            Play(level);
        Report("wavesFailures", Log.FailureCount, "errors");
    }

    private static void Play(string level)
    {
        GameManager.StartLevel(new() { name = level, sceneName = level }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Haunted) });
        AwaitMatch();
        SpookOpsMode? night = null;
        while (!night || ActorManager.AliveActorsOnTeam(SpookOpsMode.PLAYER_TEAM).Count == 0)
        {
            Loop.Frame(1 / 60.0);
            night = GameModeBase.instance as SpookOpsMode;
        }
        var hands = new FightingPlayer(runs: false);
        var player = ActorManager.instance.player!;
        player.maxHealth = player.health = player.maxBalance = player.balance = PLENTY;
        for (var wave = 1; wave <= SpookOpsMode.WAVE_SKELETON_COUNT.Length; wave++)
        {
            // The player takes the weapon that lies there, and goes to the middle with his men.
            if (Scenes.Find<WeaponPickup>() is { IsAlive: true } weapon)
            {
                player.SetPositionAndRotation(weapon.Transform.Position, Quaternion.Identity);
                Loop.Frame(1 / 60.0);
            }
            foreach (var man in ActorManager.AliveActorsOnTeam(SpookOpsMode.PLAYER_TEAM))
                man.SetPositionAndRotation(night.currentSpawnPoint!.GetSpawnPosition(), Quaternion.Identity);
            var (start, cost) = (Clock.Time, 0f);
            while (!night.phaseEnded && Clock.Time < start + LONGEST)
            {
                hands.Act();
                Loop.Frame(1 / 60.0);
                cost += PLENTY - player.health;
                player.SetHealth(PLENTY);
                player.ResupplyAmmo();
            }
            var name = $"{level}-{wave}";
            if (!night.phaseEnded)
            {
                Console.WriteLine($"{name} is never won: {night.killCount} of {night.targetKillCount}; he stands at {player.Position()}, they at {string.Join(", ", ActorManager.AliveActorsOnTeam(SpookOpsMode.SPOOKY_TEAM).Select(one => one.Position()))}");
                return;
            }
            Report($"waveTime-{name}", Clock.Time - start, "s");
            Report($"waveCost-{name}", cost, "health");
            Report($"waveMates-{name}", ActorManager.AliveActorsOnTeam(SpookOpsMode.PLAYER_TEAM).Count - 1, "comrades");
            for (var rest = 0; rest < 5.5f * 60; rest++)
                Loop.Frame(1 / 60.0);
        }
    }
}
