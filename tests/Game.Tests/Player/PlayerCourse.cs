/*
 * Starts a playable game for the tests built on it. The constructor loads the content, starts the
 * services and the match, fills the projectile pools and lays a floor. A test then calls Spawn,
 * since Player and Mind have nobody to point to until an actor is registered. From there it pushes
 * key events and lets time pass with Play or PlayAt; a pressed key stays down until its release is
 * pushed.
 */
namespace Game.Tests;

/// <summary>Base of tests that play: the game's own player on flat ground, moved by keys and mouse.</summary>
public abstract class PlayerCourse : FreshGame
{
    protected static Actor Player => ActorManager.instance.player!;
    protected static FpsActorController Mind => (FpsActorController)Player.controller;

    protected PlayerCourse()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        Play(0.1f);     // the services start, and with them the game's content
        ActorManager.instance.StartGame();
        new SceneObject("Pools").Add<ProjectilePoolManager>().InitializePools(GameManager.instance.teamInfo);
        // The centre lies half the thickness below zero, so the floor's top is at height 0 and its
        // edges are 200 m from the origin.
        Box(new Vector3(0, -0.5f, 0), new Vector3(400, 1, 400));
    }

    protected static void Spawn(float height = 0)
    {
        ActorManager.Register(GameManager.instance.playerPrefab!.Copy(null, new Vector3(0, 10000, 0), Quaternion.Identity).GetInChildren<Actor>()!);
        Play(0.1f);
        Player.SpawnAt(new Vector3(0, height, 0), Quaternion.Identity, Mind.GetLoadout());
        // Spawned above the ground he is handed over still falling, without the second to settle.
        if (height == 0)
            Play(1);
    }

    protected static Transform Box(Vector3 center, Vector3 size, Vector3 angles = default)
    {
        var box = new SceneObject("Box");
        box.Transform.SetPlace(center, Maths.FromAngles(angles));
        box.Add(new BoxCollider { Size = size });
        return box.Transform;
    }

    protected static SceneObject Make(string template, Vector3 place = default) => Content.Load<Template>("prefabs/" + template)!.Make(null, place);

    protected static Vehicle Park(string vehicle, Vector3 place)
    {
        var template = Content.Load<Template>("prefabs/vehicles/" + vehicle)!;
        // This changes the template itself, so it has to come before Make copies it.
        GameManager.SetupVehiclePrefab(template.Root!);
        return template.Make(null, place, Quaternion.Identity).Get<Vehicle>()!;
    }

    protected static KeyCode KeyOf(KestinInput.KeyBinds action) => KestinInput.GetInput(action).posKeyCode;
    protected static void Press(KestinInput.KeyBinds action) => Input.Push(InputEvent.Down(KeyOf(action)));
    protected static void Release(KestinInput.KeyBinds action) => Input.Push(InputEvent.Up(KeyOf(action)));

    /// <summary>
    /// Time passes after both events, so that frames see the key down and then up before the next
    /// tap.
    /// </summary>
    protected static void Tap(KestinInput.KeyBinds action)
    {
        Press(action);
        Play(0.05f);
        Release(action);
        Play(0.05f);
    }

    /// <summary>
    /// Rounds to whole frames: 0.1 s at 144 frames per second is 14.4, so 14 frames are played.
    /// </summary>
    protected static void PlayAt(float seconds, int framesPerSecond)
    {
        for (var frames = (int)MathF.Round(seconds * framesPerSecond); frames > 0; frames--)
            Loop.Frame(1.0 / framesPerSecond);
    }
}
