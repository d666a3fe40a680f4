namespace Game;

/// <summary>A hit, as scripts read it.</summary>
public struct WDamageInfo
{
    public float healthDamage, balanceDamage;
    public bool isSplashDamage, isPiercing, isScripted;
    public Vector3 point, direction, impactForce;
}
