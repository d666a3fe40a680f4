/*
 * Hands out projectiles copied from one template and takes them back switched off, the last
 * returned going out first. When the stack runs dry, Instantiate makes another copy, so the count
 * given to Initialize is no upper limit. New and reused projectiles alike pass through ResetFields
 * before the caller gets them.
 */
namespace Game;

/// <summary>Keeps projectiles of one template that are not in use, so that they can be fired again.</summary>
public sealed class ProjectilePool(SceneObject prefab)
{
    private readonly Stack<Projectile> inactiveProjectiles = new(32);

    public void Initialize(int count)
    {
        for (var i = 0; i < count; i++)
            ReturnToPool(Make(Vector3.Zero, Quaternion.Identity));
    }

    public Projectile Instantiate(Vector3 position, Quaternion rotation)
    {
        // Clears destroyed entries only down to the first living one; deeper ones wait until they
        // reach the top.
        while (inactiveProjectiles.TryPeek(out var next) && !next)
            inactiveProjectiles.Pop();      // a script has destroyed it
        if (inactiveProjectiles.TryPop(out var projectile))
        {
            projectile.Transform.SetPlace(position, rotation);
            projectile.Object.SetActive(true);
        }
        else
        {
            projectile = Make(position, rotation);
        }
        projectile.ResetFields();
        return projectile;
    }

    public void ReturnToPool(Projectile projectile)
    {
        projectile.Object.SetActive(false);
        inactiveProjectiles.Push(projectile);
    }

    private Projectile Make(Vector3 position, Quaternion rotation)
    {
        var projectile = prefab.Copy(null, position, rotation).Get<Projectile>()!;
        // ProjectilePoolManager.CleanupProjectile finds the way back to this pool by this id.
        projectile.prefabInstanceId = prefab.InstanceId;
        return projectile;
    }
}
