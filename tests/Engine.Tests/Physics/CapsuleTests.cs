/*
 * Drives a CharacterCapsule over slopes, steps, a moving platform and hills, and checks where it
 * ends up. The tests build the ground with the fixture's helpers, place the capsule by its feet,
 * and then alternate one physics frame with one Move. Move takes the way for that one frame, not a
 * speed, so the callers divide by 60 themselves.
 */
namespace Engine.Tests;

public class CapsuleTests : PhysicsFixture
{
    /// <summary>
    /// The centre is 0.9 m above the feet, half the height; the other 0.03 m let the capsule start
    /// just clear of the ground.
    /// </summary>
    private static CharacterCapsule PutCapsule(Vector3 feet) =>
        Put<CharacterCapsule>(feet + Vector3.UnitY * 0.93f, c => (c.Radius, c.Height, c.SlopeLimit) = (0.4f, 1.8f, 40));

    /// <summary>Walks as a motor would: a constant speed ahead and a pull downwards.</summary>
    private static void Walk(CharacterCapsule capsule, Vector3 speed, float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
        {
            Play(1 / 60f);
            capsule.Move((speed - Vector3.UnitY * 5) / 60);
        }
    }

    private static float Feet(CharacterCapsule capsule) => capsule.Transform.Position.Y - 0.9f;

    [Theory]
    [InlineData(39, true)]
    [InlineData(41, false)]
    public void Slopes_are_climbed_up_to_the_limit(float degrees, bool climbs)
    {
        PutBox(new Vector3(0, -1, 0), new Vector3(20, 2, 40));
        // At 39 degrees the top face leaves the floor near z = 5.2, so 16 m of walking from z = -6
        // leave room to climb past 2 m.
        var slope = PutBox(new Vector3(0, 0, 6), new Vector3(10, 1, 16));
        slope.Transform.Angles = new Vector3(-degrees, 0, 0);
        var capsule = PutCapsule(new Vector3(0, 0, -6));
        Walk(capsule, new Vector3(0, 0, 4), 4);
        Assert.Equal(climbs, Feet(capsule) > 2);
        Assert.True(climbs || Feet(capsule) < 0.7f, $"{Feet(capsule)}");
    }

    [Fact]
    public void Steps_are_climbed_walls_are_not_and_ceilings_stop_a_jump()
    {
        PutBox(new Vector3(0, -1, 0), new Vector3(20, 2, 60));
        // Step i has its top at 0.25 * (i + 1) and its front at z = 4 + 0.4 * i, so the last is 2
        // m high and begins at 6.8.
        for (var i = 0; i < 8; i++)
            PutBox(new Vector3(0, i * 0.25f - 0.9f, 4 + i * 0.4f + 10), new Vector3(4, 2.3f, 20));
        PutBox(new Vector3(0, 5, 20), new Vector3(4, 1, 4));
        PutBox(new Vector3(0, 3, 24), new Vector3(4, 6, 1));
        var capsule = PutCapsule(Vector3.Zero);
        Walk(capsule, new Vector3(0, 0, 4), 4.5f);
        Assert.InRange(Feet(capsule), 1.95f, 2.08f);
        Assert.InRange(capsule.Transform.Position.Z, 17, 20);
        Assert.True(capsule.IsGrounded);
        // The feet are at 2.05 and the head at 3.85. The ceiling begins at 4.5, so just 0.65 of
        // the 2 m upwards are free.
        capsule.Transform.Position = new Vector3(0, 2.95f, 20);
        Assert.Equal(CapsuleSides.Above, capsule.Move(new Vector3(0, 2, 0)));
        Assert.InRange(Feet(capsule), 2.6f, 2.7f);
        Walk(capsule, new Vector3(0, 0, 4), 2);
        // The wall's face at 23.5 less the radius of 0.4 gives 23.1.
        Assert.InRange(capsule.Transform.Position.Z, 23.0f, 23.1f);
        Assert.True((capsule.TouchedSides & CapsuleSides.Sides) != 0);
        Walk(capsule, new Vector3(1, 0, 4), 1);     // slides along the wall
        Assert.InRange(capsule.Transform.Position.X, 0.9f, 1.1f);
    }

    [Fact]
    public void A_platform_carries_and_pushes_the_capsule()
    {
        var platform = PutCrate(Vector3.Zero, new Vector3(4, 1, 4));
        platform.IsKinematic = true;
        var capsule = PutCapsule(new Vector3(0, 0.5f, 0));
        for (var i = 0; i < 240; i++)
        {
            // Both halves give a height of 2 at i = 120, so the platform turns round without a
            // jump.
            platform.MovePosition(new Vector3(i / 40f, i < 120 ? i / 60f : 4 - i / 60f, 0));
            Play(1 / 60f);
            capsule.Move(new Vector3(0, -5 / 60f, 0));
            Assert.True(capsule.IsGrounded, $"{i}");
            Assert.True(capsule.Velocity.Length() < 3);
        }
        Assert.InRange(Feet(capsule) - platform.Position.Y, 0.45f, 0.6f);
        // Move got no sideways part, so it is the platform that brought the capsule along x.
        Assert.InRange(capsule.Transform.Position.X - platform.Position.X, -0.1f, 0.1f);
    }

    [Fact]
    public void Walks_over_hills_and_is_found_by_queries()
    {
        PutTerrain(129, new Vector3(128, 20, 128), (x, z) => 5 + 2 * MathF.Sin(x * 0.2f) + MathF.Cos(z * 0.25f), new Vector3(-64, 0, -64));
        var capsule = PutCapsule(new Vector3(0, 8.2f, 0));
        capsule.SlopeLimit = 50;
        Walk(capsule, new Vector3(3, 0, 4), 10);
        Assert.InRange(capsule.Transform.Position.X, 28, 31);
        var terrain = Terrain.Active[0];
        Assert.InRange(Feet(capsule) - terrain.HeightAt(capsule.Transform.Position), -0.05f, 0.2f);
        Assert.True(Physics.Raycast(capsule.Transform.Position + Vector3.UnitZ * 5, -Vector3.UnitZ, out var hit) && hit.Collider == capsule);
    }
}
