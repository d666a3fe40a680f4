namespace Game;

public partial class Actor
{
    public TimedAction hurtAction = new(0.6f);
    public bool hasHeroArmor;

    public void KnockOver(Vector3 force) { }
    public void FallOver() { }
    public void ApplyRigidbodyForce(Vector3 force) { }
    public void GetUp() { }
    public void InstantGetUp() { }
    public void SetHealth(float newHealth) => health = newHealth;
    /// <summary>Call after writing <see cref="balance"/>: who has none left falls.</summary>
    public void OnBalanceSetManually() { }
}
