/*
 * Checks how rigid bodies fall, rest, collide, sleep and report, in small scenes that the helpers
 * of PhysicsFixture put together. PutBox makes a collider that stands still unless it is given a
 * body's object, PutCrate makes a body with a collider, and Play lets time pass, with an optional
 * number of frames per second. The expected figures come from a gravity of 9.81 and steps of 1/60
 * s. Listener notes the callbacks of contacts and triggers, and Watcher notes positions in steps
 * and in late frames. Watch and Tumble play a whole scene so that two runs can be compared.
 */
namespace Engine.Tests;

public class BodyTests : PhysicsFixture
{
    [Fact]
    public void A_crate_falls_onto_a_box_and_rests_until_it_is_taken_away()
    {
        var floor = PutBox(new Vector3(0, -1, 0), new Vector3(10, 2, 10));
        var crate = PutCrate(new Vector3(0, 3, 0));
        Play(0.5f);
        // After half a second of free fall the speed is 9.81 * 0.5 = 4.9. The crate has fallen 1.2
        // of its 2.5 by then, so it has not landed yet.
        Assert.InRange(crate.Velocity.Y, -5.1f, -4.7f);
        Play(4);
        Assert.InRange(crate.Position.Y, 0.48f, 0.501f);
        Assert.True(crate.IsSleeping);
        var place = crate.Transform.Version;
        Play(0.1f);
        Assert.Equal(place, crate.Transform.Version);       // a sleeping body costs nothing
        // The crate sleeps, so taking the floor away must wake it; otherwise it would hang in the
        // air.
        floor.Object.Destroy();
        Play(0.5f);
        Assert.True(crate.Position.Y < 0);
    }

    [Theory]
    [InlineData(0.98f)]
    [InlineData(1)]
    [InlineData(1.02f)]
    [InlineData(3)]
    public void Who_is_given_a_speed_moves_also_after_a_long_rest(float rest)
    {
        var boat = PutCrate(Vector3.Zero);
        boat.UseGravity = false;
        Play(rest);
        // Setting the speed has to wake a body that fell asleep during the rest. Without that the
        // boat would stay at z 0 and not come to 12 within the second.
        boat.Velocity = new Vector3(0, 0, 12);
        Play(1);
        Assert.Equal(12, boat.Position.Z, 0.3f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_began_inside_another_thing_parts_slowly(bool isFixed)
    {
        var other = PutBox(Vector3.Zero, Vector3.One * 4);
        var crate = PutCrate(new Vector3(0.8f, 0, 0), Vector3.One * 4);
        foreach (var body in isFixed ? [crate] : new[] { crate, other.Object.Add<Rigidbody>() })
            (body.UseGravity, body.MaxDepenetrationVelocity) = (false, 5);
        var (fastest, gap) = (0f, 0.8f);
        for (var i = 0; i < 120; i++)
        {
            Play(1 / 60f);
            // Both things may move, so the parting speed is taken from the growth of the distance
            // between them: 0.08 more in one step is 0.08 * 60 = 4.8 per second. It must come near
            // the limit of 5 but not pass it, until the boxes of 4 m only touch.
            var now = Vector3.Distance(crate.Position, other.Transform.Position);
            (fastest, gap) = (MathF.Max(fastest, (now - gap) * 60), now);
        }
        Assert.InRange(fastest, 4, 5.1f);
        Assert.True(gap > 3.9f);
    }

    [Fact]
    public void A_parked_car_that_began_inside_a_wall_stays_on_the_ground()
    {
        PutBox(new Vector3(0, -1, 0), new Vector3(20, 2, 20));
        PutBox(new Vector3(2.1f, 0.5f, 0.5f), new Vector3(0.5f, 1, 3)).Transform.Rotation = Maths.FromAngles(0, 9, 0.3f);
        var car = PutCrate(new Vector3(0, 0.75f, 0), new Vector3(4, 1.4f, 6));
        // The wall reaches about 0.15 into the car, and with x and z frozen the car can't give way
        // sideways. The wall's slight tilt must not turn that push into a lift or a drop, so the
        // height is checked after each step.
        car.Constraints = BodyConstraints.FreezePositionX | BodyConstraints.FreezePositionZ;
        for (var i = 0; i < 120; i++)
        {
            Play(1 / 60f);
            Assert.InRange(car.Position.Y, 0.6f, 0.9f);
        }
    }

    [Fact]
    public void What_lies_on_the_ground_follows_the_brush()
    {
        var terrain = PutTerrain(65, new Vector3(64, 20, 64), (_, _) => 10);
        var crates = Enumerable.Range(0, 9).Select(i => PutCrate(new Vector3(30 + i % 3 * 2, 10.6f, 30 + i / 3 * 2))).ToArray();
        Play(3);
        Assert.All(crates, crate => Assert.True(crate.IsSleeping));
        var hole = new float[13, 13];
        for (var stroke = 0; stroke < 60; stroke++)
        {
            // The patch starts at sample 26, so its middle lies at 32, under crate 4. Heights are
            // fractions of 20 m: 0.5 is the old ground at 10, and the last stroke takes 0.1 * 59 /
            // 60 * 20 = 1.97 m off the middle. Max keeps the corners, more than 7 from the middle,
            // from being raised.
            for (var z = 0; z < 13; z++)
                for (var x = 0; x < 13; x++)
                    hole[z, x] = 0.5f - MathF.Max(0, 0.1f * (stroke / 60f) * (1 - new Vector2(x - 6, z - 6).Length() / 7));
            terrain.Data.SetHeights(26, 26, hole);
            Play(1 / 60f);
        }
        Play(6);
        Assert.All(crates, crate => Assert.InRange(crate.Position.Y - terrain.HeightAt(crate.Position), 0.3f, 0.8f));
        // Left where it fell asleep, the middle crate would still be at about 10.5.
        Assert.True(crates[4].Position.Y < 9.5f);
    }

    [Fact]
    public void Things_slide_over_a_mesh_without_stumbling()
    {
        var mesh = MakeMesh();
        for (var i = 0; i < mesh.Positions.Length; i++)
            mesh.Positions[i].Y = 0;
        // The heights were changed in place in the array, so the mesh has to be told before the
        // collider is built from it.
        mesh.Changed();
        var floor = Put<MeshCollider>(Vector3.Zero, m => m.Mesh = mesh);
        // The negative z mirrors the mesh and with it the winding of its triangles; the floor must
        // bear things all the same.
        floor.Transform.LocalScale = new Vector3(4, 1, -4);
        floor.Material = new PhysicsMaterial { Friction = 0 };
        foreach (var size in new[] { new Vector3(1, 0.5f, 0.7f), new Vector3(0.3f) })
        {
            var crate = PutCrate(new Vector3(-9, size.Y / 2 + 0.01f, -7.7f + size.X), size);
            crate.Get<Collider>()!.Material = new PhysicsMaterial { Friction = 0 };
            crate.Velocity = new Vector3(6, 0, 1.1f);
            Play(2.5f);
            Assert.InRange(crate.Velocity.X, 5.9f, 6.1f);
            Assert.InRange(crate.Position.Y - size.Y / 2, -0.02f, 0.02f);
            // The crate crosses many inner edges of the mesh on its slanting way. One that acted
            // as an obstacle would slow it, lift it or, as checked here, tip it.
            Assert.True(Maths.AngleBetween(crate.Rotation, Quaternion.Identity) < 1);
        }
    }

    [Fact]
    public void Fast_things_dont_pass_thin_walls()
    {
        PutBox(new Vector3(0, 0, 10), new Vector3(20, 20, 0.1f));
        for (var i = 0; i < 10; i++)
        {
            // At 300 m/s a ball covers 5 m in a step, fifty times the wall's thickness. The starts
            // differ by 0.13 in z, so that the steps end at different distances from the wall and
            // no lucky one hides a gap.
            var ball = Put<SphereCollider>(new Vector3(i - 5, 0, i * 0.13f), s => s.Radius = 0.1f).Object.Add<Rigidbody>();
            ball.UseGravity = false;
            ball.Velocity = new Vector3(0, 0, 300);
            Play(0.2f);
            Assert.True(ball.Position.Z < 10, $"{i}: {ball.Position} {ball.Velocity}");
        }
    }

    /// <summary>A sledge on two smooth rails whose centre of mass hangs between them: none of its parts touches the kerb there, so nothing may stop it.</summary>
    [Fact]
    public void What_a_fast_body_passes_over_does_not_hold_it()
    {
        var smooth = new PhysicsMaterial { Friction = 0 };
        foreach (var x in new[] { -0.7f, 0.7f })
            PutBox(new Vector3(x, -0.5f, 10), new Vector3(0.3f, 0.6f, 40)).Material = smooth;
        PutBox(new Vector3(0, -0.5f, 10), new Vector3(0.8f, 0.4f, 4));
        var sledge = PutCrate(Vector3.Zero, new Vector3(1.7f, 0.4f, 3.6f));
        sledge.Get<Collider>()!.Material = smooth;
        PutBox(new Vector3(0, 0.5f, 0), new Vector3(1.4f, 0.6f, 0.1f), sledge.Object);
        // The centre now hangs at -0.4, below the kerb's top at -0.3, while the crate's underside
        // at -0.2 clears it. A sweep of the centre alone would meet the kerb near z 8 and stop the
        // sledge for nothing.
        sledge.CenterOfMass = new Vector3(0, -0.4f, 0);
        sledge.Velocity = new Vector3(0, 0, 17);
        Play(1);
        Assert.Equal(17, sledge.Position.Z, 0.1f);
    }

    [Fact]
    public void Forces_follow_their_modes()
    {
        Rigidbody Weightless(float mass)
        {
            var body = PutCrate(new Vector3(mass * 10, 0, 0));
            (body.Mass, body.UseGravity) = (mass, false);
            return body;
        }
        var (light, heavy) = (Weightless(1), Weightless(8));
        foreach (var body in new[] { light, heavy })
        {
            body.AddForce(Vector3.UnitY * 60);
            // An impulse is divided by the mass, so 8 gives the light body a speed of 8 and the
            // heavy one 1. The velocity change below gives both the same.
            body.AddForce(Vector3.UnitX * 8, ForceMode.Impulse);
            body.AddForce(Vector3.UnitZ, ForceMode.VelocityChange);
        }
        Play(1 / 60f);
        Assert.True(Vector3.Distance(light.Velocity, new Vector3(8, 1, 1)) < 1e-3f);
        Assert.True(Vector3.Distance(heavy.Velocity, new Vector3(1, 1, 1)) < 1e-3f);

        // At the edge of a crate of 1 m, a push of 8 N s turns it by m r / I = 8 * 0.5 * 6 / 8 kg.
        heavy.AngularDrag = 0;
        heavy.AddForceAtPosition(Vector3.UnitZ * 8, heavy.Position + Vector3.UnitX * 0.5f, ForceMode.Impulse);
        Play(1 / 60f);
        // The sign comes from the cross product: an arm along x and a push along z turn the crate
        // about negative y.
        Assert.Equal(-3, heavy.AngularVelocity.Y, 2);

        heavy.Drag = 50;
        // Drag of 50 takes 50/60 of the speed in a step, so two steps leave 1/36: a speed of under
        // 2.5 falls below 0.07.
        Play(2 / 60f);
        Assert.True(heavy.Velocity.Length() < 0.1f);
    }

    /// <summary>Drag of 6 takes a tenth in each step: of the push and of the gravity of the same step, also when that push wakes the body.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_push_and_gravity_are_both_slowed_by_drag(bool isAsleep)
    {
        var body = PutCrate(Vector3.Zero);
        Play(1 / 60f);
        (body.Velocity, body.Drag) = (Vector3.Zero, 6);
        if (isAsleep)
            body.Sleep();
        body.AddForce(Vector3.UnitX, ForceMode.VelocityChange);
        Play(1 / 60f);
        // Along x, 1 * (1 - 6/60) leaves 0.9. Gravity adds 9.81 / 60 = 0.1635 in the step, and the
        // same tenth comes off that, which leaves 0.147.
        Assert.True(Vector3.Distance(body.Velocity, new Vector3(0.9f, -0.9f * 9.81f / 60, 0)) < 1e-3f, $"{body.Velocity}");
    }

    [Fact]
    public void The_centre_of_mass_moves_without_moving_the_object()
    {
        var body = PutCrate(Vector3.Zero, new Vector3(2, 1, 1));
        body.UseGravity = false;
        body.AngularVelocity = Vector3.UnitY;
        Play(1 / 60f);
        var before = body.GetPointVelocity(body.Position);
        body.CenterOfMass = new Vector3(0, -0.5f, 0.5f);
        // Velocity belongs to the centre of mass, so moving the centre must adjust it. At a spin
        // of 1 the new centre, 0.5 along z, moves at 0.5 along x; if the old speed were kept, the
        // body's other points would jump by that much.
        Assert.True(Vector3.Distance(before, body.GetPointVelocity(body.Position)) < 1e-4f);
        Assert.True(Vector3.Distance(body.WorldCenterOfMass, new Vector3(0, -0.5f, 0.5f)) < 0.02f);
        Assert.True(body.Position.Length() < 1e-3f);
        body.ResetCenterOfMass();
        Assert.True(body.CenterOfMass.Length() < 1e-4f);
    }

    [Fact]
    public void A_kinematic_platform_carries_crates()
    {
        var platform = PutCrate(Vector3.Zero, new Vector3(6, 1, 6));
        platform.IsKinematic = true;
        var crate = PutCrate(new Vector3(1, 1.01f, 0));
        for (var i = 0; i < 120; i++)
        {
            // The platform is sent to each place through a step, not put there, so the crate has
            // to be carried sideways by friction as well as lifted.
            platform.MovePosition(new Vector3(i / 60f, i / 120f, 0));
            Play(1 / 60f);
        }
        Assert.True(Vector3.Distance(crate.Position, platform.Position + new Vector3(1, 1, 0)) < 0.2f, $"{crate.Position}");
        crate.Position = new Vector3(50, 0, 0);
        Play(1 / 60f);
        Assert.InRange(crate.Position.X, 49.9f, 50.1f);
    }

    /// <summary>Nothing can push a body without parts, so the solver doesn't know it.</summary>
    [Fact]
    public void A_kinematic_body_goes_where_it_is_sent_whether_it_has_parts_or_not()
    {
        var marker = Put<Rigidbody>(Vector3.Zero, b => b.IsKinematic = true);
        Play(0.1f);
        for (var i = 1; i < 4; i++)
        {
            marker.MovePosition(new Vector3(i, 0, 0));
            Play(1 / 60f);
            Assert.Equal(new Vector3(i, 0, 0), marker.Position);
        }
        // The marker stands at x 3 by now and PutBox places by world position, so the box is
        // brought to the marker's own origin afterwards.
        PutBox(Vector3.Zero, Vector3.One, marker.Object).Transform.LocalPosition = Vector3.Zero;
        marker.IsKinematic = false;
        Play(0.5f);
        Assert.InRange(marker.Position.Y, -1.5f, -1);
        marker.Enabled = false;
        Play(0.1f);
        marker.Enabled = true;
        Play(0.5f);
        // Each half second of falling from rest covers 9.81 * 0.25 / 2 = 1.23, together 2.45. A
        // speed kept while the body was disabled would bring it to about -4.9, so disabling must
        // end the motion.
        Assert.InRange(marker.Position.Y, -3, -2);
    }

    [Fact]
    public void Who_touches_is_told_once_and_triggers_tell_who_is_inside()
    {
        PutBox(new Vector3(0, -1, 0), new Vector3(10, 2, 10));
        var gate = PutBox(new Vector3(0, 3, 0), new Vector3(2, 1, 2));
        gate.IsTrigger = true;
        var gateListener = gate.Object.Add<Listener>();
        var crate = PutCrate(new Vector3(0, 5, 0));
        var listener = crate.Object.Add<Listener>();
        Play(3);
        Assert.Equal(["in", "out"], gateListener.Heard);
        // The crate overlaps the gate while its centre falls from 4 to 2, from 0.45 s to 0.78 s
        // after the start. That is about 20 steps, and the bounds leave room for how they are
        // counted.
        Assert.InRange(gateListener.Stays, 5, 40);
        Assert.Equal(["in", "out", "hit"], listener.Heard);
        Assert.InRange(listener.First.RelativeVelocity.Y, -10, -8);
        Assert.Equal(1, listener.First.Normal.Y, 2);
        crate.Position = new Vector3(0, 2, 0);
        Play(0.1f);
        Assert.Equal("end", listener.Heard[3]);
    }

    [Fact]
    public void What_a_callback_destroys_is_gone_without_harm()
    {
        PutBox(new Vector3(0, -1, 0), new Vector3(10, 2, 10));
        // Crates 0, 2 and 4 destroy the body they touch from within the callback, while the same
        // step may have more contacts to tell, some of them with the body just destroyed.
        for (var i = 0; i < 5; i++)
            PutCrate(new Vector3(0, 1 + i * 1.5f, 0)).Object.Add<Listener>().DestroysOther = i % 2 == 0;
        var last = PutCrate(new Vector3(3, 3, 0));
        Play(4);
        Assert.InRange(last.Position.Y, 0.45f, 0.55f);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_body_knows_what_is_in_its_way()
    {
        var body = PutCrate(Vector3.Zero);
        PutBox(new Vector3(0, 0, 3), new Vector3(0.5f), body.Object);
        var wall = PutBox(new Vector3(0, 0, 10), Vector3.One);
        PutBox(new Vector3(0.3f, 0, 14), Vector3.One);
        Assert.True(body.SweepTest(Vector3.UnitZ, out var hit));
        Assert.Same(wall, hit.Collider);
        // The box at z 3 is part of the body and reaches to 3.25, and the wall begins at 9.5,
        // which gives 6.25. The crate alone would give 9, and a body that met its own parts much
        // less.
        Assert.Equal(6.25f, hit.Distance, 2);
        Assert.Equal(2, body.SweepTestAll(Vector3.UnitZ, new RayHit[8]));
        Assert.False(body.SweepTest(Vector3.UnitZ, out _, 6));
    }

    [Fact]
    public void A_destroyed_body_leaves_its_colliders_to_the_scenery()
    {
        var crate = PutCrate(new Vector3(0, 0, 5));
        Play(0.1f);
        crate.Destroy();
        Assert.True(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out var hit, mask: 1));
        Assert.True(hit.Body == null);
        Play(0.5f);
        // The collider stands still without its body. Had it gone on falling, it would be well
        // below -1 after this time.
        Assert.True(hit.Collider.Transform.Position.Y > -0.2f);
        hit.Collider.Object.DestroyNow();
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out _));
    }

    [Fact]
    public void Bad_values_are_told_and_change_nothing()
    {
        PutBox(new Vector3(0, -1, 0), new Vector3(10, 2, 10));
        var crate = PutCrate(new Vector3(0, 0.5f, 0));
        Play(0.2f);
        crate.Velocity = new Vector3(float.NaN, 0, 0);
        crate.AddForce(new Vector3(float.PositiveInfinity, 0, 0));
        crate.Mass = 0;
        Play(0.2f);
        crate.Position = new Vector3(float.NaN, 0, 0);
        Play(0.2f);
        // After all the refused values a good one must still count: the crate falls from 2 and
        // rests on the floor, which a NaN left in the solver would prevent.
        crate.Position = new Vector3(1, 2, 0);
        Play(2);
        Assert.InRange(crate.Position.Y, 0.45f, 0.55f);
        Assert.NotEmpty(Complaints);
    }

    [Fact]
    public void Bodies_are_seen_on_their_way_between_steps_which_never_notice_it()
    {
        var plain = Watch(interpolates: false);
        var smooth = Watch(interpolates: true);
        Assert.Equal(plain.InSteps, smooth.InSteps);
        // At 3 m/s and 144 frames per second a body moves 3/144 = 0.021 per frame. With only 60
        // steps in that time, some frames have no step, so without interpolation neighbouring
        // frames show the same place.
        var ways = smooth.Late.Zip(smooth.Late.Skip(1), (before, after) => after.X - before.X).ToArray();
        Assert.All(ways, way => Assert.InRange(way, 0.9f * 3 / 144, 1.1f * 3 / 144));
        Assert.Contains(plain.Late.Zip(plain.Late.Skip(1)), pair => pair.First == pair.Second);

        static (List<Vector3> InSteps, List<Vector3> Late) Watch(bool interpolates)
        {
            Statics.ResetAll();
            PutBox(new Vector3(0, -1, 0), new Vector3(100, 2, 10));
            var carrier = PutCrate(new Vector3(0, 20, 0));
            carrier.Interpolates = interpolates;
            carrier.Velocity = new Vector3(3, 0, 0);
            carrier.AngularVelocity = new Vector3(0, 2, 0);
            var passenger = PutBox(new Vector3(0, 21, 0), Vector3.One, carrier.Object).Object.Add<Rigidbody>();
            var watcher = carrier.Object.Add<Watcher>();
            Play(1, 144);
            // A body that is moved in a late call stays where it was put.
            watcher.Wish = new Vector3(0, 30, 0);
            Play(1 / 144f, 144);
            Assert.Equal(watcher.Wish, carrier.Position);
            watcher.Wish = null;
            Play(1 / 60f, 144);
            Assert.InRange(carrier.Position.Y, 29.7f, 30);
            watcher.InSteps.Add(passenger.Position);
            // The first two late positions are left out, and 100 is well before frame 144, after
            // which the wish moves the body.
            return (watcher.InSteps, watcher.Late[2..100]);
        }
    }

    /// <summary>
    /// The solver's own order differs from start to start: by that, a battle with the same seed would go another way each time.
    /// </summary>
    [Fact]
    public void All_that_a_table_lands_on_is_told_in_a_fixed_order()
    {
        PutBox(new Vector3(0, -1, 0), new Vector3(20, 2, 20));
        var table = PutCrate(new Vector3(0, 1.5f, 0), new Vector3(8, 0.2f, 8));
        for (var leg = 0; leg < 9; leg++)
            PutBox(new Vector3(leg % 3 * 3 - 3, 1, leg / 3 * 3 - 3), new Vector3(0.3f, 1, 0.3f), table.Object);
        var listener = table.Object.Add<Listener>();
        Play(1);
        Assert.True(listener.Parts.Count >= 9);
        // Parts holds the ids of the table's own colliders in the order of the calls, so a sorted
        // list means that the contacts were told by rising id.
        Assert.Equal(listener.Parts.Order(), listener.Parts);
    }

    private sealed class Watcher : Component
    {
        public readonly List<Vector3> InSteps = [], Late = [];
        public Vector3? Wish;

        protected internal override void OnPhysicsStep() => InSteps.Add(Transform.Position);

        protected internal override void OnLateFrame()
        {
            // The seen position is noted before the wish is applied. The next line writes it back
            // even without a wish, and that must not count as moving the body, or the steps would
            // go on from the interpolated place.
            Late.Add(Transform.Position);
            Transform.Position = Wish ?? Transform.Position;
        }
    }

    [Fact]
    public void The_same_run_gives_the_same_positions_bit_for_bit()
    {
        var first = Tumble();
        Statics.ResetAll();
        // The positions are compared without a tolerance, so state left over from the first run,
        // or another order of solving, would show in the last bit.
        Assert.Equal(first, Tumble());
    }

    private static List<Vector3> Tumble()
    {
        PutTerrain(65, new Vector3(64, 10, 64), (x, z) => 3 + MathF.Sin(x * 0.4f) * MathF.Cos(z * 0.3f), new Vector3(-32, 0, -32));
        PutBox(new Vector3(0, 4, 6), new Vector3(12, 4, 1));
        // The dice are made here with a fixed seed and not shared, so both runs draw the same
        // numbers in the same order.
        var dice = new Dice(7);
        var crates = new List<Rigidbody>();
        for (var i = 0; i < 60; i++)
        {
            crates.Add(PutCrate(new Vector3(dice.Range(-3f, 3), 6 + i * 0.7f, dice.Range(-3f, 3)), new Vector3(dice.Range(0.3f, 1), dice.Range(0.3f, 1), 0.5f)));
            crates[^1].Velocity = new Vector3(0, 0, 5);
        }
        Play(4, 144);
        return crates.ConvertAll(c => c.Position);
    }

    private sealed class Listener : Component, ICollisionListener, ITriggerListener
    {
        public readonly List<string> Heard = [];
        public readonly List<int> Parts = [];
        public Collision First;
        public int Stays;
        public bool DestroysOther;

        void ICollisionListener.OnCollisionStarted(in Collision collision)
        {
            // This has to come before the name is added, or the first contact would never be kept.
            if (!Heard.Contains("hit"))
                First = collision;
            Heard.Add("hit");
            Parts.Add(collision.Own.InstanceId);
            // The floor has no body, so this condition spares it and only crates are destroyed.
            if (DestroysOther && collision.OtherBody != null)
                collision.Other.Object.DestroyNow();
        }

        void ICollisionListener.OnCollisionEnded(Collider own, Collider other) => Heard.Add("end");
        void ITriggerListener.OnTriggerEntered(Collider own, Collider other) => Heard.Add("in");
        void ITriggerListener.OnTriggerStayed(Collider own, Collider other) => Stays++;
        void ITriggerListener.OnTriggerLeft(Collider own, Collider other) => Heard.Add("out");
    }
}
