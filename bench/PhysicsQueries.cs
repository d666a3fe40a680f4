/*
 * Measures single questions to the physics world: building a terrain collider, rays on one thread
 * and on many, sweeps, overlaps and walking capsules. Run makes the hills and 300 plain buildings,
 * then one array of rays that most figures share. Walk comes before the rooms are added and
 * removes its walkers again, so that they don't get in the way of the last figure. That one casts
 * the same rays once more with the rooms added to the plain buildings, so it can be set against
 * the first.
 */
namespace Bench;

/// <summary>Rays and other questions to a square kilometre of hills with 300 buildings, and with 300 that have rooms.</summary>
public sealed class PhysicsQueries : Benchmark
{
    private readonly Dice dice = new(1);

    public override void Run()
    {
        var heights = new float[513, 513];
        heights[256, 256] = 1;
        // Covers the whole life of a collider: the data, the refresh that takes it into the world,
        // and its removal, so that no round leaves anything behind for the next.
        Report("terrain513", Measure(1, _ =>
        {
            var data = new TerrainData(513) { Size = new Vector3(1024, 40, 1024) };
            data.SetHeights(0, 0, heights);
            var ground = new SceneObject("Ground").Add<TerrainCollider>();
            ground.Data = data;
            Physics.Refresh();
            ground.Object.DestroyNow();
        }) / 1e6, "ms");

        var terrain = PhysicsWorlds.Hills();
        for (var i = 0; i < 300; i++)
            PhysicsWorlds.Building(terrain, dice, new Vector3(12, 8, 10));

        var rays = new (Ray Ray, float Length)[200_000];
        for (var i = 0; i < rays.Length; i++)
        {
            var from = PhysicsWorlds.Ground(terrain, dice) + Vector3.UnitY * 1.5f;
            var angle = dice.Range(0, MathF.Tau);
            var way = new Vector3(MathF.Cos(angle), dice.Range(-0.175f, 0.175f), MathF.Sin(angle));
            // way is 1 long on the ground and up to 0.175 high, about 10 degrees. Multiplying by
            // its length makes up for the slope, so that each ray reaches 5 to 300 m measured on
            // the ground.
            rays[i] = (new Ray(from, way.Normalized()), dice.Range(5f, 300) * way.Length());
        }
        void Cast(int i) => Physics.Raycast(rays[i].Ray, out _, rays[i].Length);
        Report("ray", Measure(rays.Length, Cast), "ns");
        const int pieces = 1000;
        // Each piece takes 200 rays: piece 3 casts 600 to 799. The number of pieces must divide
        // the number of rays, or the last ones would be left out while the time is still shared
        // among all. The figure is elapsed time per ray, not the work of one thread.
        Report("rayByThreads", Measure(1, _ => Workers.ForEach(pieces, piece =>
        {
            for (var i = 0; i < rays.Length / pieces; i++)
                Cast(piece * (rays.Length / pieces) + i);
        }), 20) / rays.Length, "ns");
        Report("raySphere30", Measure(20_000, i => Physics.SphereCast(rays[i].Ray, 0.3f, out _, 30)), "ns");
        Report("sweepCapsule", Measure(100_000, i => Physics.CapsuleCast(rays[i].Ray.Origin, rays[i].Ray.Origin + Vector3.UnitY * 1.2f, 0.3f, rays[i].Ray.Direction, out _, 0.1f)), "ns");
        Report("overlapCapsule", Measure(100_000, i => Physics.CheckCapsule(rays[i].Ray.Origin, rays[i].Ray.Origin + Vector3.UnitY * 1.2f, 0.3f)), "ns");
        Walk(terrain);
        for (var i = 0; i < 300; i++)
        {
            var house = PhysicsWorlds.Building(terrain, dice, new Vector3(12, 0.3f, 10)).Object;
            for (var wall = 0; wall < 18; wall++)
            {
                // Walls are children of the floor slab, so their places are relative to it. Even
                // ones run along x and odd ones along z, at heights in steps of 3.
                var box = new SceneObject("Wall", house).Add<BoxCollider>();
                box.Transform.LocalPosition = new Vector3(dice.Range(-6, 7), dice.Range(0, 3) * 3, dice.Range(-5, 6));
                box.Size = wall % 2 == 0 ? new Vector3(4, 2.7f, 0.2f) : new Vector3(0.2f, 2.7f, 4);
            }
        }
        Report("rayRooms", Measure(rays.Length, Cast), "ns");
    }

    /// <summary>200 capsules wander among the buildings: first with their feet put on the ground, then falling onto it.</summary>
    private void Walk(Terrain terrain)
    {
        const int layer = 9, ground = 3;
        terrain.Object.Layer = ground;
        var walkers = new CharacterCapsule[200];
        var ways = new Vector3[walkers.Length];
        for (var i = 0; i < walkers.Length; i++)
        {
            var walker = new SceneObject("Walker") { Layer = layer };
            walker.Transform.Position = PhysicsWorlds.Ground(terrain, dice, 400) + Vector3.UnitY * 1.1f;
            (walkers[i] = walker.Add<CharacterCapsule>()).Radius = 0.3f;
        }
        // At first the walkers pass through the terrain and Tick sets their height itself. For the
        // second figure the layers meet again, and Move has to deal with the ground.
        Physics.SetLayersMeet(layer, ground, false);
        Report("walkers200", Tick(fall: 0), "us");
        Physics.SetLayersMeet(layer, ground, true);
        Report("walkersFalling200", Tick(fall: 0.05f), "us");
        foreach (var walker in walkers)
            walker.Object.DestroyNow();

        double Tick(float fall)
        {
            var tick = 0;
            return Measure(1, _ =>
            {
                for (var i = 0; i < walkers.Length; i++)
                {
                    // Each walker gets a new direction every 240 ticks, the first at tick 0,
                    // before any move. The tick starts anew with each call of Tick, so the second
                    // figure can't go on with ways that don't fall. Turning about the vertical
                    // axis leaves -fall as it is, and 5 / 60 is a step at 5 m/s.
                    if (tick % 240 == 0)
                        ways[i] = Vector3.Transform(new Vector3(0, -fall, 5 / 60f), Maths.FromAngles(new Vector3(0, dice.Range(0f, 360), 0)));
                    walkers[i].Move(ways[i]);
                    var place = walkers[i].Transform.Position;
                    if (fall == 0)
                        walkers[i].Transform.Position = place with { Y = terrain.HeightAt(place) + 1.1f };
                }
                tick++;
            }, 3000) / 1000;
        }
    }
}
