namespace Game;

/// <summary>Lets things fall into the picture for a while, behind a title or a list of names.</summary>
public sealed class SplashSpawnProps : Component
{
    public List<Template> prefabs = [];
    /// <summary>Seconds.</summary>
    public float startTime = 3, periodTime = 1, duration = 20;
    /// <summary>How far from here they may begin, on each axis.</summary>
    public Vector3 spawnRandomPositionMagnitude;
    /// <summary>Degrees.</summary>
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
