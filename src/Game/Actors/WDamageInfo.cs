namespace Game;

/// <summary>A hit: its damage, its position and its push. Scripts can read it, too.</summary>
public struct WDamageInfo(float healthDamage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 impactForce)
{
    public float healthDamage = healthDamage, balanceDamage = balanceDamage;
    /// <summary>Whether the damage comes from an explosion or a vehicle, not from a direct hit.</summary>
    public bool isSplashDamage;
    /// <summary>Whether the hit also reaches soldiers in enclosed seats.</summary>
    public bool isPiercing;
    /// <summary>Whether the hit ignores the armour of the player and his comrades.</summary>
    public bool isScripted;
    /// <summary>Whether a kill by this hit counts as an explosive kill in the player's streak. Scripts cannot read this.</summary>
    public bool beKilledByBomb;
    public Vector3 point = point, direction = direction, impactForce = impactForce;
}
