/*
 * Places single map prefabs in the yard and treats them as a shooter or a kicking player would.
 * Look sends a ray along z to find the collider in the way, and the component on that collider
 * then takes the damage or the kick. This also checks that the prefab has its colliders and
 * components in the right places.
 */
namespace Game.Tests;

/// <summary>Things of the levels that answer to shots and kicks.</summary>
public sealed class GadgetTests : Yard
{
    private static SceneObject Make(string name)
    {
        var made = Content.Load<Template>("prefabs/map/" + name)!.Make();
        Play(0.1f);
        return made;
    }

    /// <summary>
    /// A miss gives an empty hit whose Collider is null, which is how a gap is recognised.
    /// </summary>
    private static RayHit Look(Vector3 from) => Physics.Raycast(from, Vector3.UnitZ, out var hit, 10) ? hit : default;

    [Theory]
    [InlineData("fence", 90, 0.2f, 0.9f, 3)]
    [InlineData("shelter", 0, 0.8f, 1.2f, 1)]
    public void It_gives_way_to_small_arms(string name, float yaw, float x, float y, int shots)
    {
        var thing = Make(name);
        thing.Transform.LocalAngles = new Vector3(0, yaw, 0);
        var from = new Vector3(x, y, -3);
        // The ray is sent again for each shot, so the thing must still stand in the way until the
        // last one. The fence takes three times 40.
        for (var shot = 0; shot < shots; shot++)
            Assert.IsType<Destructible>(Look(from).Collider.Get<Destructible>()).Damage(null, 40);
        Play(1.5f);     // boards have to fall
        Assert.Null(Look(from).Collider);
    }

    [Fact]
    public void One_kick_starts_a_generator_and_the_next_stops_it()
    {
        var generator = Make("generator");
        var running = generator.Transform.Find("running")!.Object;
        foreach (var runs in new[] { true, false, true })
        {
            // Looking again before each kick makes sure that the collider stays within reach in
            // both states, running or not.
            var met = Look(new Vector3(0, 0.5f, -3));
            Assert.Equal(KickActivator.LAYER, met.Object.Layer);
            met.Collider.Get<KickActivator>()!.Trigger();
            Assert.Equal(runs, running.IsActive);
        }
    }
}
