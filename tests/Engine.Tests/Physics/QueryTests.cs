/*
 * Checks the static queries of Physics, such as rays, casts, overlaps and closest points, against
 * distances worked out by hand or by a slower second way. Many tests change a collider and ask
 * again without a frame in between, so the queries themselves must notice the change. Where shapes
 * and rays are random, the tests also count the hits or allow for misses, so that agreement on
 * nothing does not pass for success.
 */
namespace Engine.Tests;

public class QueryTests : PhysicsFixture
{
    [Fact]
    public void A_ray_finds_what_its_mask_and_the_switches_allow()
    {
        var near = PutBox(new Vector3(0, 0, 10), Vector3.One * 2, layer: 8);
        var far = PutBox(new Vector3(0, 0, 20), Vector3.One * 2);
        // The direction is 3 long on purpose: the distance must still come out as 9 m, not as 3
        // lengths of it.
        var ray = new Ray(Vector3.Zero, Vector3.UnitZ * 3);

        Assert.True(Physics.Raycast(ray, out var hit));
        Assert.Same(near, hit.Collider);
        Assert.Equal(9, hit.Distance, 4);
        Assert.Equal(new Vector3(0, 0, 9), hit.Point);
        Assert.Equal(-Vector3.UnitZ, hit.Normal);
        Assert.Equal(2, Physics.RaycastAll(ray, new RayHit[8]));
        // Two boxes lie on the ray, but the count stops at the room in the array.
        Assert.Equal(1, Physics.RaycastAll(ray, new RayHit[1]));

        Assert.True(Physics.Raycast(ray, out hit, except: c => c == near));
        Assert.Same(far, hit.Collider);
        // Mask 1 has just the bit of layer 0, where the far box is; the near one is on layer 8.
        Assert.True(Physics.Raycast(ray, out hit, mask: 1));
        Assert.Same(far, hit.Collider);
        Assert.False(Physics.Raycast(ray, out _, distance: 8.9f));

        // Without a mask of its own, a query passes over layer 2.
        near.Object.Layer = 2;
        Assert.True(Physics.Raycast(ray, out hit));
        Assert.Same(far, hit.Collider);
        // A trigger is met if the call asks for it or, failing that, if the static switch below is
        // on.
        far.IsTrigger = true;
        Assert.False(Physics.Raycast(ray, out _));
        Assert.True(Physics.Raycast(ray, out _, triggers: true));
        Physics.QueriesMeetTriggers = true;
        Assert.True(Physics.Raycast(ray, out _));
    }

    [Fact]
    public void Whatever_changes_is_seen_by_the_next_query()
    {
        var parent = new SceneObject("parent");
        var box = PutBox(new Vector3(0, 0, 10), Vector3.One, parent);
        // Gives null for a miss, and rounds so that the values below can be compared exactly.
        float? Distance() => Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out var hit) ? MathF.Round(hit.Distance, 3) : null;

        Assert.Equal(9.5f, Distance());
        parent.Transform.Position = new Vector3(0, 0, 5);
        Assert.Equal(14.5f, Distance());
        box.Size = new Vector3(1, 1, 3);
        Assert.Equal(13.5f, Distance());
        // The scale stretches place and size alike: the centre goes to 5 + 10 * 2 = 25, half the
        // depth to 3, and the face to 22.
        parent.Transform.LocalScale = new Vector3(1, 1, 2);
        Assert.Equal(22, Distance());
        // Without keepPlace the local position of 10 becomes the world position and the parent's
        // scale is gone, so the face is at 10 - 1.5 = 8.5.
        box.Transform.SetParent(null, keepPlace: false);
        Assert.Equal(8.5f, Distance());
        box.Enabled = false;
        Assert.Null(Distance());
        box.Enabled = true;
        Assert.Equal(8.5f, Distance());
        box.Object.SetActive(false);
        Assert.Null(Distance());
        box.Object.SetActive(true);
        box.Object.Destroy();
        Assert.Null(Distance());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(10, false)]
    [InlineData(10, true)]
    public void A_crowd_is_found_where_it_stands_however_it_moved(float reach, bool hasMiddle)
    {
        // There are more bodies than one thread places, half of them on a layer that no query has asked for before.
        var limbs = Enumerable.Range(0, 100).Select(i =>
        {
            // Soldiers stand 3 m apart with limbs 1 m wide, so a ray along z at one soldier's x
            // can't meet a neighbour. A MiddleReach of 0.9 just covers the cube around the bone,
            // whose corners are 0.87 from its centre.
            var soldier = Put<Rigidbody>(new Vector3(i * 3, 0, 0), b => (b.IsKinematic, b.Reach) = (true, reach));
            var bone = new SceneObject("bone", soldier.Object);
            (soldier.Middle, soldier.MiddleReach) = (hasMiddle ? bone.Transform : null, 0.9f);
            return PutBox(soldier.Position, Vector3.One, bone, layer: i % 2 == 0 ? 8 : 0);
        }).ToArray();
        for (var round = 1; round < 5; round++)
        {
            foreach (var limb in limbs)
            {
                // The soldier goes 4 m and its bone 1 m more, so a limb moves on by 5 m a round,
                // partly with its body and partly against it.
                limb.Transform.Parent!.Parent!.Position += new Vector3(0, 0, 4);
                limb.Transform.Parent.LocalPosition += new Vector3(0, 0, 1);
            }
            // Even limbs are on layer 8 and odd ones on layer 0, so each mask must find exactly
            // half of the hundred.
            Assert.Equal(50, limbs.Count(limb => Finds(limb, 1, round)));
            Assert.Equal(50, limbs.Count(limb => Finds(limb, 1 << 8, round)));
        }
        var (hung, other) = (limbs[4], limbs[6].Transform.Parent!.Parent!);
        // The limb stays at x = 12 but now belongs to the soldier at x = 18: the hit must name the
        // new body, and lifting that body must take the limb out of the ray.
        hung.Transform.SetParent(other);
        Assert.Same(other.Get<Rigidbody>(), Physics.Raycast(new Vector3(12, 0, 0), Vector3.UnitZ, out var hit, mask: 1 << 8) ? hit.Body : null);
        other.Position += new Vector3(0, 10, 0);
        Assert.False(Physics.Raycast(new Vector3(12, 0, 0), Vector3.UnitZ, out _, mask: 1 << 8));

        // The near face is half a metre before the centre, so round 1 expects 4.5 and round 4
        // expects 19.5.
        static bool Finds(Collider limb, int mask, int round) =>
            Physics.Raycast(new Vector3(limb.Transform.Position.X, 0, 0), Vector3.UnitZ, out var hit, mask: mask) && hit.Collider == limb && MathF.Abs(hit.Distance - (round * 5 - 0.5f)) < 1e-3f;
    }

    [Fact]
    public void Casts_ignore_what_holds_their_start()
    {
        PutTerrain(33, new Vector3(64, 10, 64), (_, _) => 5, new Vector3(-32, 0, -32));
        PutBox(new Vector3(0, 6, 0), Vector3.One * 4);
        // The first ray starts inside the box and the second below the ground; neither may report
        // the surface through which it leaves.
        Assert.False(Physics.Raycast(new Vector3(0, 6, 0), Vector3.UnitY, out _));
        Assert.False(Physics.Raycast(new Vector3(10, 4, 0), Vector3.UnitY, out _));
        // A soldier asks for room above his feet: the ground that he stands in doesn't count, the ceiling does.
        Assert.False(Physics.SphereCast(new Ray(new Vector3(10, 5, 0), Vector3.UnitY), 0.4f, out _, 2));
        PutBox(new Vector3(10, 7, 0), new Vector3(4, 0.2f, 4));
        Assert.True(Physics.SphereCast(new Ray(new Vector3(10, 5, 0), Vector3.UnitY), 0.4f, out var hit, 2));
        // The ceiling's underside at 6.9, less the start at 5 and the radius of 0.4, leaves 1.5.
        Assert.Equal(1.5f, hit.Distance, 3);
    }

    [Theory]
    [InlineData("box")]
    [InlineData("sphere")]
    [InlineData("capsule")]
    [InlineData("mesh")]
    [InlineData("terrain")]
    public void Casts_end_where_overlaps_begin(string kind)
    {
        var dice = new Dice(5);
        Collider target = kind switch
        {
            "box" => PutBox(Vector3.Zero, new Vector3(2, 1, 3)),
            "sphere" => Put<SphereCollider>(Vector3.Zero, s => s.Radius = 1.2f),
            "capsule" => Put<CapsuleCollider>(Vector3.Zero, c => (c.Radius, c.Height, c.Direction) = (0.6f, 3, 2)),
            "mesh" => Put<MeshCollider>(Vector3.Zero, m => m.Mesh = MakeMesh()),
            _ => PutTerrain(33, new Vector3(16, 4, 16), (x, z) => 2 + MathF.Sin(x) * MathF.Cos(z), new Vector3(-8, 0, -8)).Get<TerrainCollider>()!,
        };
        // Mesh and terrain are surfaces that are met from above, so they are not turned, and the
        // casts at them start at least 4 m up.
        var solid = kind is not ("mesh" or "terrain");
        if (solid)
            target.Transform.Angles = new Vector3(20, 130, 45);
        target.Transform.LocalScale = kind == "terrain" ? Vector3.One : new Vector3(1.5f);
        var (met, wrong) = (0, 0);
        for (var i = 0; i < 600; i++)
        {
            var from = dice.OnSphere * 9;
            if (!solid)
                from.Y = MathF.Abs(from.Y) + 4;
            var to = dice.InsideSphere * 3;
            // Must have length 1, because the march below uses it as metres.
            var way = (to - from).Normalized();
            var rotation = Maths.FromAngles(dice.OnSphere * 180);
            // Takes turns between ball, capsule, box and ray; the fourth shape is the tiny ball
            // that stands in for the ray in the march.
            var shape = (i % 4) switch
            {
                0 => SolidShape.Sphere(from, 0.4f),
                1 => SolidShape.Capsule(from - Vector3.UnitY * 0.5f, from + Vector3.UnitY * 0.5f, 0.3f),
                2 => SolidShape.Box(from, new Vector3(0.3f, 0.5f, 0.2f), rotation),
                _ => SolidShape.Sphere(from, 0.015f),
            };
            RayHit hit;
            var found = i % 4 == 3
                ? Physics.Raycast(from, way, out hit, 30)
                : Physics.Cast(shape, way, out hit, 30, ~0, null, null);
            // March in small steps to the first overlap. A ray is marched as a tiny ball, which arrives a little earlier.
            var march = 0f;
            // Reaching 20 means that no overlap was found, which has to go with a cast that found
            // nothing.
            while (march < 20 && !Overlaps(march))
                march += 0.02f;
            if (found)
                met++;
            // 0.03 allows for the step of 0.02. The tiny ball touches early by its radius over the
            // cosine of the angle of impact: 0.015 head on, 0.03 at 60 degrees.
            var tolerance = 0.03f + (i % 4 == 3 && found ? 0.015f / -Vector3.Dot(hit.Normal, way) : 0);
            var agree = found ? MathF.Abs(hit.Distance - march) < tolerance : march >= 20;
            // A normal that points along the cast would belong to a far side, so it counts as
            // wrong even if the distance fits.
            if (!agree || found && Vector3.Dot(hit.Normal, way) > 0.01f)
                wrong++;

            // One slot is enough, since it matters only whether there is an overlap at all.
            bool Overlaps(float distance) => Physics.Overlap(shape.MovedBy(way * distance), new Collider[1], ~0, null) > 0;
        }
        // Guards against a test in which nearly all casts miss and so agree trivially.
        Assert.True(met > 100, $"{met} met");
        Assert.True(wrong <= 3, $"{wrong} of 600 wrong");
    }

    [Fact]
    public void A_mesh_tells_triangle_and_picture_coordinates()
    {
        var collider = Put<MeshCollider>(new Vector3(10, 0, 0), m => m.Mesh = MakeMesh());
        // The negative z mirrors the mesh and would turn its triangles inside out; the upper side
        // must nevertheless stay the front, as the normal and the ray from below check.
        collider.Transform.LocalScale = new Vector3(2, 1, -2);
        Assert.True(Physics.Raycast(new Vector3(10.7f, 5, 1.3f), -Vector3.UnitY, out var hit));
        Assert.True(hit.Triangle >= 0);
        // The mesh uses its local x and z as picture coordinates: (10.7 - 10) / 2 = 0.35 and 1.3 /
        // -2 = -0.65.
        Assert.Equal(0.35f, hit.TextureCoordinates.X, 3);
        Assert.Equal(-0.65f, hit.TextureCoordinates.Y, 3);
        Assert.True(hit.Normal.Y > 0);
        Assert.False(Physics.Raycast(new Vector3(10.7f, -5, 1.3f), Vector3.UnitY, out _));
    }

    [Fact]
    public void Closest_points_lie_on_the_shape()
    {
        var box = PutBox(Vector3.Zero, new Vector3(2, 2, 2));
        Assert.Equal(new Vector3(1, 0.5f, 0), box.ClosestPoint(new Vector3(5, 0.5f, 0)));
        // A point inside the box is its own closest point.
        Assert.Equal(new Vector3(0.2f), box.ClosestPoint(new Vector3(0.2f)));
        var mesh = Put<MeshCollider>(Vector3.Zero, m => m.Mesh = MakeMesh());
        // The corner of the sheet at (-3, 0, -3) has height 0, because the sine of 0 is 0.
        Assert.True(Vector3.Distance(mesh.ClosestPoint(new Vector3(-10, 0, -3)), new Vector3(-3, 0, -3)) < 0.05f);
    }

    [Fact]
    public void Impossible_shapes_and_queries_are_told_and_left_out()
    {
        // Four colliders that can't be built: no size, no valid place, no mesh and no terrain
        // data. The sound box behind them must still be found.
        PutBox(Vector3.Zero, Vector3.Zero);
        PutBox(new Vector3(float.NaN, 0, 0), Vector3.One);
        Put<MeshCollider>(Vector3.Zero);
        Put<TerrainCollider>(Vector3.Zero);
        var sound = PutBox(new Vector3(0, 0, 5), Vector3.One);
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.Zero, out _));
        Assert.False(Physics.Raycast(new Vector3(float.NaN), Vector3.UnitZ, out _));
        Assert.False(Physics.CheckSphere(new Vector3(float.PositiveInfinity), 1));
        Assert.True(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out var hit));
        Assert.Same(sound, hit.Collider);
        // As many as the bad colliders, although several queries ran after they were made.
        Assert.Equal(4, Complaints.Count);
    }

    [Fact]
    public void A_hitbox_that_is_moved_nowhere_leaves_the_others_of_its_body()
    {
        var soldier = Put<Rigidbody>(new Vector3(0, 0, 5), b => b.IsKinematic = true);
        var lost = Put<CapsuleCollider>(soldier.Position, parent: soldier.Object);
        Put<CapsuleCollider>(soldier.Position + Vector3.UnitX * 4, parent: soldier.Object);
        Assert.True(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out _));
        lost.Transform.LocalPosition = new Vector3(float.PositiveInfinity, 0, 0);
        // Only the lost capsule stood at x = 0. Its neighbour at x = 4 shares the body and must
        // not vanish with it.
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out _));
        Assert.True(Physics.Raycast(Vector3.UnitX * 4, Vector3.UnitZ, out _));
        // Two queries ran after the move, yet there is one complaint.
        Assert.Single(Complaints);
    }

    [Fact]
    public void An_upright_capsule_meets_what_one_that_leans_a_hair_meets()
    {
        PutTerrain(33, new Vector3(32, 8, 32), (x, z) => 2 + MathF.Sin(x) * MathF.Cos(z), new Vector3(-16, 0, -16));
        PutBox(new Vector3(0, 4, 0), new Vector3(3, 4, 5)).Transform.Angles = new Vector3(0, 30, 0);
        var dice = new Dice(6);
        var met = 0;
        for (var i = 0; i < 500; i++)
        {
            var from = new Vector3(dice.Range(-8f, 8), 9, dice.Range(-8f, 8));
            // Not normalised: its length also serves as the reach of the cast, which ends at the
            // chosen point.
            var way = new Vector3(dice.Range(-6f, 6), dice.Range(0f, 7), dice.Range(-6f, 6)) - from;
            var found = Cast(Vector3.UnitY, out var hit);
            // A lean of 0.0001 changes the result by next to nothing, but the axis is no longer
            // exactly vertical, so a special case for upright capsules would show up as a
            // difference.
            Assert.Equal(found, Cast(new Vector3(1e-4f, 1, 0), out var leaning));
            Assert.Equal(leaning.Distance, hit.Distance, 0.01f);
            // Heights are left out, because an upright capsule touches a vertical wall along a
            // whole line and any point of it is right.
            Assert.True(!found || Vector3.Distance(hit.Point, leaning.Point with { Y = hit.Point.Y }) < 0.05f, $"{hit.Point} {leaning.Point}");
            met += found ? 1 : 0;

            bool Cast(Vector3 up, out RayHit hit) => Physics.CapsuleCast(from - up * 0.6f, from + up * 0.6f, 0.3f, way, out hit, way.Length());
        }
        // At least 200 hits and at least one miss, so both outcomes are compared.
        Assert.InRange(met, 200, 499);
    }

    [Fact]
    public void A_terrain_that_is_dug_is_felt_at_once()
    {
        var terrain = PutTerrain(65, new Vector3(64, 20, 64), (_, _) => 10);
        Assert.True(Physics.Raycast(new Vector3(20, 50, 20), -Vector3.UnitY, out var hit));
        Assert.Equal(40, hit.Distance, 3);
        // Samples are 1 m apart, so this lowers 18 to 22 on both axes to 0. The ray at 20 comes
        // down in the middle of the pit, 10 m deeper than before.
        terrain.Data.SetHeights(18, 18, new float[5, 5]);
        Assert.True(Physics.Raycast(new Vector3(20, 50, 20), -Vector3.UnitY, out hit));
        Assert.Equal(50, hit.Distance, 3);
        Assert.Equal(20 / 64f, hit.TextureCoordinates.X, 3);
    }

    [Fact]
    public void Trees_of_many_boxes_answer_like_one_by_one()
    {
        var dice = new Dice(3);
        var boxes = new List<BoxCollider>();
        for (var i = 0; i < 400; i++)
            boxes.Add(PutBox(dice.InsideSphere * 50, new Vector3(dice.Range(0.5f, 6), dice.Range(0.5f, 6), dice.Range(0.5f, 6)), layer: i % 5));
        for (var round = 0; round < 20; round++)
        {
            for (var i = 0; i < 60; i++)
            {
                // A box may be moved while it is disabled and come back in a later round, so its
                // new place must not be lost.
                var box = dice.Pick(boxes);
                box.Enabled = dice.Chance(0.8f);
                box.Transform.Position = dice.InsideSphere * 50;
            }
            for (var i = 0; i < 50; i++)
            {
                var ray = new Ray(dice.OnSphere * 60, dice.OnSphere);
                // Layers run from 0 to 4, so five bits cover them. The mask starts at 1 because
                // Min throws on an empty sequence, as a mask of 0 would give.
                var mask = dice.Range(1, 32);
                var nearest = boxes.Where(b => b.Enabled && (1 << b.Object.Layer & mask) != 0)
                    .Min(b => b.Raycast(ray, out var single) ? single.Distance : float.PositiveInfinity);
                // Infinity stands for a miss on both sides. There is no tolerance: the search must
                // give the very distance that the box gives alone.
                Assert.Equal(nearest, Physics.Raycast(ray, out var hit, mask: mask) ? hit.Distance : float.PositiveInfinity);
            }
        }
    }

    [Fact]
    public void A_ray_along_the_line_between_two_cells_of_the_ground()
    {
        PutTerrain(33, new Vector3(32, 4, 32), (_, _) => 2, Vector3.Zero);
        // The ray sinks 0.05 per metre, so it needs 20 m to fall from 3 to 2 and lands at z =
        // 20.5. The sideways part is so small that x stays 8 in a float, right on the line between
        // two cells, though the direction points into the left one.
        Assert.True(Physics.Raycast(new Vector3(8, 3, 0.5f), new Vector3(-1e-8f, -0.05f, 1), out var hit));
        Assert.Equal(20.5f, hit.Point.Z, 2);
    }
}
