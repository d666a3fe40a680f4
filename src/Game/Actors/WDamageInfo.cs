namespace Game;

/// <summary>A hit: what it does, where it strikes, and how it pushes. Scripts read it too.</summary>
public struct WDamageInfo(float healthDamage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 impactForce)
{
    public float healthDamage = healthDamage, balanceDamage = balanceDamage;
    /// <summary>An explosion or a vehicle, no direct hit.</summary>
    public bool isSplashDamage;
    /// <summary>Goes through enclosed seats.</summary>
    public bool isPiercing;
    /// <summary>Goes through hero armour.</summary>
    public bool isScripted;
    /// <summary>A kill counts as one by bomb in the player's streak. Scripts know nothing of it.</summary>
    public bool beKilledByBomb;
    public Vector3 point = point, direction = direction, impactForce = impactForce;
}
