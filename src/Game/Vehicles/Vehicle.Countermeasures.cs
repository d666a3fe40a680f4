namespace Game;

/// <summary>Missiles that follow a vehicle, and the flares that divert them.</summary>
public partial class Vehicle
{
    /// <summary>Whether the vehicle has flares, which divert guided missiles.</summary>
    public bool hasCountermeasures;
    /// <summary>For how many seconds flares help, and how many seconds must pass before the next ones.</summary>
    public float countermeasuresActiveTime = 3, countermeasuresCooldown = 20;
    public ParticleSystem? countermeasureParticles;
    public SceneObject? countermeasureSpawnPrefab;
    public AudioSource? countermeasureAudio;

    [State] public TimedAction countermeasuresCooldownAction, countermeasuresActiveAction, isBeingLockedAction = new(2);
    internal readonly HashSet<Projectile> trackingMissiles = [];

    public void AddTrackingMissile(Projectile missile) => trackingMissiles.Add(missile);
    public void DropTrackingMissile(Projectile missile) => trackingMissiles.Remove(missile);
    public bool IsBeingTrackedByMissile() => trackingMissiles.Count > 0;
    public void MarkAsBeingLocked() => isBeingLockedAction.Start();
    public bool IsBeingLocked() => !isBeingLockedAction.TrueDone();
    public bool CountermeasuresAreReady() => countermeasuresCooldownAction.TrueDone();
    /// <summary>Whether flares are burning, so that nobody can lock a missile onto the vehicle.</summary>
    public bool CountermeasuresAreActive() => hasCountermeasures && !countermeasuresActiveAction.TrueDone();

    public void PopCountermeasures()
    {
        countermeasuresCooldownAction.Start();
        isBeingLockedAction.Stop();
        if (countermeasureParticles)
            countermeasureParticles.Play();
        if (countermeasureAudio)
            countermeasureAudio.Play();
        if (countermeasureSpawnPrefab)
            countermeasureSpawnPrefab.Copy(null, Transform.Position, Transform.Rotation, isUsedAgain: true);
        countermeasuresActiveAction.Start();
    }
}
