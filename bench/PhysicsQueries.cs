namespace Bench;

/// <summary>Questions to a square kilometre of hills with 300 buildings.</summary>
public sealed class PhysicsQueries : Benchmark
{
    private readonly Dice dice = new(1);

    public override void Run()
    {
        var terrain = PhysicsWorlds.Hills();
        for (var i = 0; i < 300; i++)
            PhysicsWorlds.Building(terrain, dice, new Vector3(12, 8, 10));

        var rays = new (Ray Ray, float Length)[200_000];
        for (var i = 0; i < rays.Length; i++)
        {
            var from = PhysicsWorlds.Ground(terrain, dice) + Vector3.UnitY * 1.5f;
            var angle = dice.Range(0, MathF.Tau);
            var way = new Vector3(MathF.Cos(angle), dice.Range(-0.175f, 0.175f), MathF.Sin(angle));
            rays[i] = (new Ray(from, way.Normalized()), dice.Range(5f, 300) * way.Length());
        }
        Report("ray", Measure(rays.Length, i => Physics.Raycast(rays[i].Ray, out _, rays[i].Length)), "ns");
        Report("raySphere30", Measure(20_000, i => Physics.SphereCast(rays[i].Ray, 0.3f, out _, 30)), "ns");
        Report("sweepCapsule", Measure(100_000, i => Physics.CapsuleCast(rays[i].Ray.Origin, rays[i].Ray.Origin + Vector3.UnitY * 1.2f, 0.3f, rays[i].Ray.Direction, out _, 0.1f)), "ns");
        Report("overlapCapsule", Measure(100_000, i => Physics.CheckCapsule(rays[i].Ray.Origin, rays[i].Ray.Origin + Vector3.UnitY * 1.2f, 0.3f)), "ns");
    }
}
