/*
 * Base for the actor tests: the constructor sets up content, services and ground, and the helpers
 * spawn, strike and steer soldiers and run frames. Derived constructors and tests can rely on a
 * started ActorManager.
 */
namespace Game.Tests;

/// <summary>Flat ground and a registry without a match, for soldiers who do what a test tells them.</summary>
public abstract class Yard : FreshGame
{
    protected Yard()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        // A few frames run between making the services and StartGame, which needs
        // ActorManager.instance.
        Play(0.05f);
        ActorManager.instance.StartGame();
        // Half a metre down and one metre thick: its top lies at 0.
        Block(new Vector3(0, -0.5f, 0), new Vector3(200, 1, 200));
    }

    protected static SceneObject Block(Vector3 center, Vector3 size)
    {
        var block = new SceneObject("Block");
        block.Transform.Position = center;
        block.Add(new BoxCollider { Size = size });
        return block;
    }

    protected static Actor Soldier(float x = 0, float z = 0, float height = 0, int team = 0)
    {
        var actor = ActorManager.CreateAIActor(team);
        actor.SpawnAt(new Vector3(x, height, z), Quaternion.Identity);
        return actor;
    }

    protected static AiActorController Mind(Actor actor) => (AiActorController)actor.controller;

    protected static void Hit(Actor actor, float damage, float balance, bool isSplash = false, Actor? source = null) =>
        actor.Damage(source, new(damage, balance, actor.CenterPosition(), Vector3.UnitX, Vector3.UnitX * 50) { isSplashDamage = isSplash });

    protected static void Play(float seconds, float fps)
    {
        // Rounding keeps 1 / 60f at 60 frames a second at one frame; less than half a frame runs
        // none.
        for (var frames = (int)MathF.Round(seconds * fps); frames > 0; frames--)
            Loop.Frame(1 / fps);
    }
}
