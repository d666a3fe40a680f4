/*
 * Builds ragdolls out of capsules and joints and checks that they settle, hold together and start
 * afresh. PutRagdoll hands back the limbs in a fixed order, with the hips first, the spine second
 * and the second side's shin last, and the tests rely on these places. One test throws thirty
 * bodies at a wall on a slope at three frame rates; the other switches a body off and on and
 * compares it limb by limb with a newly made twin.
 */
namespace Engine.Tests;

public class RagdollTests : PhysicsFixture
{
    /// <summary>Eleven limbs, hung one below the other as the bones of a soldier are.</summary>
    internal static List<Rigidbody> PutRagdoll(Vector3 hips)
    {
        var limbs = new List<Rigidbody>();
        var root = new SceneObject("Ragdoll");
        var pelvis = Limb("Hips", null, hips, Vector3.Zero, 0.25f, 0.14f, 12, 0, 0);
        var chest = Limb("Spine", pelvis, hips + new Vector3(0, 0.35f, 0), new Vector3(0, 0.15f, 0), 0.4f, 0.15f, 22, 30, 20);
        Limb("Head", chest, hips + new Vector3(0, 0.72f, 0), new Vector3(0, 0.55f, 0), 0.24f, 0.1f, 5, 40, 40);
        for (var side = -1; side <= 1; side += 2)
        {
            var arm = Limb("Arm", chest, hips + new Vector3(side * 0.28f, 0.35f, 0), new Vector3(side * 0.28f, 0.5f, 0), 0.3f, 0.05f, 3, 90, 40);
            Limb("Forearm", arm, hips + new Vector3(side * 0.28f, 0.05f, 0), new Vector3(side * 0.28f, 0.2f, 0), 0.3f, 0.045f, 2, 0, 0);
            var leg = Limb("Leg", pelvis, hips + new Vector3(side * 0.1f, -0.3f, 0), new Vector3(side * 0.1f, -0.08f, 0), 0.45f, 0.08f, 9, 70, 30);
            Limb("Shin", leg, hips + new Vector3(side * 0.1f, -0.75f, 0), new Vector3(side * 0.1f, -0.52f, 0), 0.45f, 0.06f, 5, 0, 0);
        }
        return limbs;

        Rigidbody Limb(string name, Rigidbody? parent, Vector3 place, Vector3 joint, float length, float radius, float mass, float swing, float twist)
        {
            var capsule = Put<CapsuleCollider>(place, c => (c.Height, c.Radius) = (length, radius), parent == null ? root : parent.Object, layer: 10);
            capsule.Object.Name = name;
            var body = capsule.Object.Add<Rigidbody>();
            (body.Mass, body.MaxAngularVelocity) = (mass, 200);
            limbs.Add(body);
            // The hips are the top of the chain and get no joint, so a body has eleven limbs but
            // ten joints.
            if (parent == null)
                return body;
            // A swing of zero picks the hinge, as for forearms and shins; the other joined limbs
            // get a ball joint with both limits.
            Joint held = swing > 0 ? body.Object.Add<BallJoint>() : body.Object.Add<HingeJoint>();
            // The joint is counted from the hips but the place from the origin of the world. Their
            // difference is a point of the limb only while the limb is unturned, as here. For the
            // spine it is 0.15 - 0.35 = -0.2, the lower end of its 0.4 long capsule.
            held.Anchor = hips + joint - place;
            held.ConnectedBody = parent;
            (held.Spring, held.Damping) = (50, 1);
            if (held is BallJoint ball)
                (ball.SwingLimit, ball.TwistLimit) = (swing, twist);
            // Knees and elbows bend opposite ways, and the limb's name decides which range it
            // gets.
            if (held is HingeJoint hinge)
                (hinge.Min, hinge.Max) = name == "Shin" ? (0, 130) : (-130, 0);
            return body;
        }
    }

    [Theory]
    [Trait("Category", "Demo")]
    [InlineData(15)]
    [InlineData(60)]
    [InlineData(144)]
    public void Thirty_bodies_thrown_down_a_slope_come_to_rest(float fps)
    {
        var terrain = PutTerrain(129, new Vector3(128, 60, 128), (x, z) => 30 - Math.Clamp(z, -20, 25) * 0.5f + 0.3f * MathF.Sin(x), new Vector3(-64, 0, -64));
        PutBox(new Vector3(0, 20, 12), new Vector3(30, 30, 0.5f));
        var bodies = new List<List<Rigidbody>>();
        for (var i = 0; i < 30; i++)
        {
            // Gives three rows of ten: x runs from -13 to 14, and z is -12, -8 or -4, uphill of
            // the wall at z = 12.
            var place = new Vector3(i % 10 * 3 - 13, 0, i / 10 * 4 - 12);
            bodies.Add(PutRagdoll(place with { Y = terrain.HeightAt(place) + 1.2f }));
            foreach (var limb in bodies[^1])
                limb.Velocity = new Vector3(0, 3, 6);
        }
        var widest = 0f;
        for (var second = 0; second < 15; second++)
        {
            Play(1, fps);
            // Keeps the widest gap between the two anchors of a joint at the end of any second, so
            // a joint that has closed again by the end can still fail the test.
            foreach (var joint in Scenes.FindAll<Joint>())
                widest = MathF.Max(widest, Vector3.Distance(joint.Transform.ToWorldPoint(joint.Anchor), joint.ConnectedBody!.Transform.ToWorldPoint(joint.ConnectedAnchor)));
        }
        // One limb that is not asleep makes its whole body count as awake.
        var awake = bodies.Count(limbs => limbs.Exists(limb => !limb.IsSleeping));
        var under = bodies.Sum(limbs => limbs.Count(limb => limb.Position.Y < terrain.HeightAt(limb.Position)));
        Assert.True(awake <= 2 && under == 0 && widest < 0.06f, $"{awake} awake, {under} limbs under the ground, joints open by {widest} m");
    }

    /// <summary>Soldiers fall and get up all the time: what is left of the last fall would throw them about, stop others or leave garbage.</summary>
    [Fact]
    public void A_body_that_is_switched_on_again_falls_as_a_new_one()
    {
        PutBox(new Vector3(0, -1, 0), new Vector3(60, 2, 10));
        var again = PutRagdoll(new Vector3(0, 1.2f, 0));
        foreach (var limb in again)
            limb.Velocity = new Vector3(2, 0, 1);
        var root = again[0].Transform.Parent!.Object;
        Play(1.5f);
        var lay = again[1].Position;
        root.SetActive(false);
        // The crate drops where the chest lay. Colliders left behind by the switched-off body
        // would hold it above the floor, whose top is at y = 0.
        var crate = PutCrate(lay + Vector3.UnitY * 3);
        Play(2);
        Assert.InRange(crate.Position.Y, 0.45f, 0.55f);
        crate.Object.DestroyNow();

        var way = new Vector3(16, 0, 0);
        var fresh = PutRagdoll(new Vector3(0, 3, 0) + way);
        root.SetActive(true);
        // Copies the pose of the twin, 16 m to the side so that the two cannot touch. Speeds are
        // cleared afterwards, so anything that still differs is left over from the first fall.
        for (var i = 0; i < fresh.Count; i++)
            again[i].Transform.SetPlace(fresh[i].Position - way, fresh[i].Rotation);
        foreach (var limb in (Rigidbody[])[.. again, .. fresh])
            (limb.Velocity, limb.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        for (var step = 0; step < 45; step++)       // until its feet have touched the ground
        {
            Play(1 / 60f);
            for (var i = 0; i < fresh.Count; i++)
                Assert.True(Vector3.Distance(again[i].Position + way, fresh[i].Position) < 2e-3f, $"{fresh[i].Object.Name} in step {step}: {again[i].Position}, {fresh[i].Position}");
        }
        // Shows that the body really fell: this shin began at 3 - 0.75 = 2.25.
        Assert.True(again[^1].Position.Y < 0.5f);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var fall = 0; fall < 10; fall++)
        {
            root.SetActive(false);
            Play(1 / 60f);
            root.SetActive(true);
            Play(1 / 60f);
        }
        // Allows 2000 bytes for each round of switching off and on, with the two steps played in
        // between.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10 * 2000);
    }
}
