/*
 * Sets up in its constructor what level tests share, so each test starts with managers, ground and
 * lights that have already run for one frame. Derived classes add their own things afterwards and
 * move time on with Play.
 */
namespace Game.Tests;

/// <summary>Base of tests in a bare level: ground, sun and moon, marks, a game manager in a match.</summary>
public abstract class LevelScene : FreshGame
{
    protected readonly TimeOfDay time;
    protected readonly Light sun, moon;

    protected LevelScene()
    {
        var services = new SceneObject("_Managers");
        // The holder sleeps while it is filled, so both managers are there before either of them
        // wakes.
        services.SetActive(false);
        services.Add<ActorManager>();
        services.Add(new GameManager { ingame = true });
        services.SetActive(true);
        var ground = new SceneObject("ground");
        // Half the height below zero puts the upper face at y = 0; the ground reaches 20 to each
        // side.
        ground.Transform.Position = new Vector3(0, -0.5f, 0);
        ground.Add(new BoxCollider { Size = new Vector3(40, 1, 40) });
        var sky = new SceneObject("time of day");
        sun = new SceneObject("Day", sky).Add(new Light { Type = LightType.Sun });
        moon = new SceneObject("Night", sky).Add(new Light { Type = LightType.Sun, Intensity = 0.25f });
        moon.Object.SetActive(false);
        time = sky.Add<TimeOfDay>();
        Play(1 / 60f);
        // Messages from the set-up must not count for the test.
        logged.Clear();
    }

    protected static void ByNight() => GameManager.GameParameters().nightMode = true;
}
