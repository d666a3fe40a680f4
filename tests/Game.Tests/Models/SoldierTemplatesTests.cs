/*
 * Checks that the animated body and the ragdoll of a soldier prefab match, and that a thrown
 * ragdoll settles without falling apart. The constructor registers the game's content and loads
 * the sound mixer before a template is used. The first test inspects the template's own root,
 * while the second makes a live copy and steps the loop.
 */
namespace Game.Tests;

public sealed class SoldierTemplatesTests : IDisposable
{
    public SoldierTemplatesTests()
    {
        Statics.ResetAll();
        Content.AddGameFolders();
        SoundMixer.Load("sounds/mixers.xml");
    }

    public void Dispose() => Statics.ResetAll();

    [Theory]
    [InlineData("blue")]
    [InlineData("red")]
    public void Body_and_ragdoll_have_the_same_bones(string side)
    {
        var soldier = Content.Load<Template>("prefabs/soldier-" + side)!.Root;
        var (body, ragdoll) = (soldier.Transform.Find("Animated")!.Object, soldier.Transform.Find("Ragdoll")!.Object);

        // Compares names in order, so a bone that has merely changed places fails as well.
        Assert.Equal(Bones(body), Bones(ragdoll));
        Assert.All([body, ragdoll], copy => Assert.Equal("soldier-" + side, copy.Get<SkinnedRenderer>()!.Model!.Name));
        Assert.Equal(Parts<Hitbox>(body), Parts<Rigidbody>(ragdoll));

        // Skips the root, since Animated and Ragdoll differ in name by design.
        static string[] Bones(SceneObject root) => [.. root.GetAllInChildren<Transform>(includeInactive: true).Skip(1).Select(bone => bone.Name)];
        static string[] Parts<T>(SceneObject root) where T : Component => [.. root.GetAllInChildren<T>(includeInactive: true).Select(part => part.Name)];
    }

    [Fact]
    public void A_thrown_ragdoll_comes_to_rest_in_one_piece()
    {
        var ground = new SceneObject("ground");
        // The box is 1 high and centred at -0.5, which puts its top at y = 0.
        ground.Add(new BoxCollider { Size = new Vector3(60, 1, 60), Center = new Vector3(0, -0.5f, 0) });
        var ragdoll = Make("ragdoll-blue");
        ragdoll.Transform.Position = new Vector3(0, 0.1f, 0);
        var limbs = ragdoll.GetAllInChildren<Rigidbody>();
        foreach (var limb in limbs)
            limb.Velocity = new Vector3(0, 2, 4);
        // Eight seconds to land and settle.
        for (var i = 0; i < 480; i++)
            Loop.Frame(1 / 60.0);

        // Relies on the hips being the first rigid body in the ragdoll.
        var hips = limbs[0].Transform.Position;
        Assert.InRange(hips.Y, 0.05f, 0.45f);
        Assert.True(hips.Z > 1, "it flew where it was thrown");
        Assert.All(limbs, limb => Assert.True(limb.Velocity.Length() < 0.3f, $"{limb.Name} still moves"));
        Assert.All(limbs, limb => Assert.True(Vector3.Distance(limb.Transform.Position, hips) < 1.1f, $"{limb.Name} came off"));
    }

    private static SceneObject Make(string name) => Content.Load<Template>("prefabs/soldiers/" + name)!.Make();
}
