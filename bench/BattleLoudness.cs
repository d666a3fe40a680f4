/*
 * Plays the menu and then a seeded battle into memory and reports how loud each is. Every stretch
 * goes through Listen, which steps the game and meters the sound of each frame; where its answer
 * is dropped, the stretch only lets the scene get going. The loadout is closed before the player
 * acts, since he needs a living soldier.
 */
using Game;

namespace Bench;

/// <summary>
/// How loud the menu and a battle are for the player. Both values should be close together, and well above the loudness of the wind.
/// </summary>
public sealed class BattleLoudness : Benchmark
{
    private const float Frame = 1 / 60f;

    public override void Run()
    {
        Content.AddGameFolders();
        AudioOutput.OpenInMemory();
        Startup.Launch();
        Listen(2);
        Scenes.Load("Menu");
        Listen(3);
        Report("menuLoudness", Listen(20).Whole, "LUFS");
        Dice.Seed(1);
        GameManager.StartLevel(new() { name = "Sence_00", sceneName = "Sence_00" },
            new() { gameModePrefab = GameManager.instance.defaultGameModePrefab, balance = 0.5f, gameLength = 4, actorCount = 60, hasExplicitActorCount = true });
        Listen(3);
        FpsActorController.instance!.CloseLoadout();
        Listen(60);
        var player = new FightingPlayer();
        var battle = Listen(60, () =>
        {
            player.Act();
            var soldier = ActorManager.instance.player;
            // Filled up before each frame, so wounds cannot add up over the 60 s.
            if (soldier && !soldier.dead)
                soldier.health = soldier.maxHealth;
        });
        Report("battleLoudness", battle.Whole, "LUFS");
        // Windows are sorted by loudness, so the middle one is the median.
        Report("battleLoudnessMedian", battle.Windows[battle.Windows.Length / 2], "LUFS");
    }

    private static LoudnessMeter Listen(float seconds, Action? before = null)
    {
        var meter = new LoudnessMeter();
        for (var time = 0f; time < seconds; time += Frame)
        {
            before?.Invoke();
            Loop.Frame(Frame);
            meter.Add(AudioOutput.Render(Frame));
        }
        return meter;
    }
}
