namespace Game.Tests;

public sealed class ShotTests : FiringRange
{
    [Theory]
    [InlineData(10, 34)]
    [InlineData(60, 34)]
    [InlineData(250, 24.5)]
    [InlineData(499, 17)]
    public void Damage_falls_with_the_distance(float distance, float damage)
    {
        var target = Target(new Vector3(0, 0, distance), size: 20);
        Fire(Entry("Rifle").prefab!.Get<Weapon>()!.configuration.projectilePrefab!);
        Play(1.5f);
        Assert.Equal(1, target.hits);
        Assert.Equal(damage, target.damageTaken, 0.5f);
    }

    [Fact]
    public void Every_shot_comes_back_once()
    {
        var weapon = Ready("Rifle");
        Target(new Vector3(0, 0, 30), size: 20);
        Hold(weapon, 2.5f);
        Play(3);
        var shots = Scenes.FindAll<Projectile>();
        Assert.DoesNotContain(shots, shot => shot.Object.IsActive);
    }

    private static Projectile Fire(SceneObject template, Actor? source = null)
    {
        var shot = ProjectilePoolManager.InstantiateProjectile(template, Vector3.Zero, Quaternion.Identity);
        shot.source = source;
        shot.StartTravelling();
        return shot;
    }
}
