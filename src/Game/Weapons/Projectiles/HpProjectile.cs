namespace Game;

/// <summary>A shot that gives its shooter health at the end of each flight, whether it hit or not.</summary>
[ForAuthors("Weapons and shots")]
public sealed class HpProjectile : Projectile
{
    /// <summary>Health that the shooter gets.</summary>
    public float resupplyHpNum = 30;

    protected override void Cleanup(bool hitSomething)
    {
        if (source)
            source.ResupplyHealth(resupplyHpNum);
        base.Cleanup(hitSomething);
    }
}
