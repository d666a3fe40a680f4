namespace Game;

/// <summary>A target on the range was hit.</summary>
public readonly record struct TargetHit(PracticeTarget Target, Actor? Source, float HealthDamage, float BalanceDamage, bool IsSplashDamage);
