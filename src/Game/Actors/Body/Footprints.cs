namespace Game;

/// <summary>
/// Leaves a footprint when a soldier's foot comes down on ground such as sand or snow. This object must lie a little above his soles: a foot
/// that is lower stands on the ground. The particle system on the same object draws the prints.
/// </summary>
public sealed class Footprints : GroundDust
{
    /// <summary>
    /// In metres: how far away prints are still made, how long a print is from heel to sole, and how far a foot has to move before it leaves
    /// another one.
    /// </summary>
    private const float RANGE = 60, LENGTH = 0.15f, LEAST_STEP = 0.3f;
    private const float ABOVE_GROUND = 0.02f, REST = 1;

    public Transform[] sources = [];
    public Vector3 localParticleOffset;
    /// <summary>Seconds from the step until the print appears.</summary>
    public float spawnDelay = 0.1f;
    private TimedAction[] cooldown = [];
    private Vector3[] last = [];
    private Action? lookAgain;

    protected override void OnCreated()
    {
        base.OnCreated();
        cooldown = [.. sources.Select(_ => new TimedAction(1))];
        last = new Vector3[sources.Length];
        WantsFrames = Window.Gl is not null;        // not needed where nothing is drawn
    }

    protected override void OnFrame()
    {
        if (Vector3.DistanceSquared(GameManager.GetPlayerCameraPosition(), Transform.Position) > RANGE * RANGE)
        {
            WantsFrames = false;
            Schedule(nameof(LookAgain), lookAgain ??= LookAgain, REST);
            return;
        }
        for (var i = 0; i < sources.Length; i++)
            if (sources[i].Position is var foot && foot.Y < Transform.Position.Y && Vector3.DistanceSquared(foot, last[i]) > LEAST_STEP * LEAST_STEP && cooldown[i].TrueDone())
            {
                cooldown[i].Start();
                last[i] = foot;
                Step(foot, Maths.Look((-sources[i].Right).ToGround().Normalized()));
            }
    }

    private void LookAgain() => WantsFrames = true;

    private void Step(Vector3 foot, Quaternion turn)
    {
        if (particles && Physics.Raycast(foot + Vector3.UnitY / 2, -Vector3.UnitY, out var ground, 1, Masks.Level) && ComeFrom(Impacts.NameOf(ground)) > 0)
            Run(Print(ground.Point + new Vector3(0, ABOVE_GROUND, 0) + Vector3.Transform(localParticleOffset, turn), turn));
    }

    private IEnumerator<Wait> Print(Vector3 place, Quaternion turn)
    {
        yield return Wait.Seconds(spawnDelay);
        var way = Vector3.Transform(Vector3.UnitZ, turn) * (LENGTH / 2);
        particles!.Emit(place - way, turn);
        particles.Emit(place + way, turn);
    }
}
