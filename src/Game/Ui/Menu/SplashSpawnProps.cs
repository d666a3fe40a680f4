namespace Game;

/// <summary>Drops objects through the camera's view for a while, behind a title or the credits.</summary>
public sealed class SplashSpawnProps : Component
{
    public List<Template> prefabs = [];
    /// <summary>Seconds until the first object falls, between one object and the next, and until no more fall.</summary>
    public float startTime = 3, periodTime = 1, duration = 20;
    /// <summary>How far from this component's object a falling object may start, on each axis.</summary>
    public Vector3 spawnRandomPositionMagnitude;
    /// <summary>How many degrees a falling object may be turned at the start, about each axis.</summary>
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
