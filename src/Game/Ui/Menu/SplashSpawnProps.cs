namespace Game;

/// <summary>Makes things fall through the camera's view for a while, behind a title or a list of names.</summary>
public sealed class SplashSpawnProps : Component
{
    public List<Template> prefabs = [];
    /// <summary>Seconds until the first thing falls, between one and the next, and until no more come.</summary>
    public float startTime = 3, periodTime = 1, duration = 20;
    /// <summary>How far from this object a thing may begin to fall, on each axis.</summary>
    public Vector3 spawnRandomPositionMagnitude;
    /// <summary>Degrees by which a thing may be turned when it begins to fall, on each axis.</summary>
    public Vector3 spawnRandomRotationMagnitude;

    protected override void OnStarted()
    {
        Schedule(nameof(Spawn), Spawn, startTime, periodTime);
        Schedule("End", CancelAll, duration);
    }

    private void Spawn()
    {
        if (prefabs.Count == 0)
            return;
        var template = prefabs[Dice.Show.Range(0, prefabs.Count)];
        template.Make(null, Transform.Position + Scatter(spawnRandomPositionMagnitude), Maths.FromAngles(Transform.Angles + Scatter(spawnRandomRotationMagnitude)));
    }

    private static Vector3 Scatter(Vector3 most) =>
        new(Dice.Show.Range(-most.X, most.X), Dice.Show.Range(-most.Y, most.Y), Dice.Show.Range(-most.Z, most.Z));
}
