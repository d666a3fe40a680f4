namespace Game;

/// <summary>The effects of a hit on a soldier. A script gets a copy, which it can change and pass to an actor's Damage.</summary>
[Proxy("DamageInfo")]
public static class WDamageInfoProxy
{
    extension(ref WDamageInfo self)
    {
        public float healthDamage { get => self.healthDamage; set => self.healthDamage = value; }
        public float balanceDamage { get => self.balanceDamage; set => self.balanceDamage = value; }
        public bool isSplashDamage { get => self.isSplashDamage; set => self.isSplashDamage = value; }
        public bool isPiercing { get => self.isPiercing; set => self.isPiercing = value; }
        public bool isScripted { get => self.isScripted; set => self.isScripted = value; }
        public Vector3 point { get => self.point; set => self.point = value; }
        public Vector3 direction { get => self.direction; set => self.direction = value; }
        public Vector3 impactForce { get => self.impactForce; set => self.impactForce = value; }
    }

    [Constructor] public static WDamageInfo New() => default;
    /// <summary>The effects that the last explosion would have on somebody at this place.</summary>
    public static WDamageInfo EvaluateLastExplosionDamage(Vector3 point, bool ignoreLevelGeometry) => ActorManager.EvaluateLastExplosionDamage(point, ignoreLevelGeometry);
}
