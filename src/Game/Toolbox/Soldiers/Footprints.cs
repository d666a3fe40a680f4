namespace Game;

/// <summary>Leaves a print wherever a foot steps below the height of its object: tracks in snow or sand, made by the particles beside it.</summary>
public sealed class Footprints : Component
{
    public Transform[] sources = [];
    public Vector3 localParticleOffset;
    /// <summary>Seconds from the step until the print is seen.</summary>
    public float spawnDelay = 0.1f;
    private TimedAction[] cooldown = [];
    private ParticleSystem? particleSystem;

    protected override void OnCreated()
    {
        particleSystem = Get<ParticleSystem>();
        cooldown = [.. sources.Select(_ => new TimedAction(1))];
    }

    protected override void OnFrame()
    {
        for (var i = 0; i < sources.Length; i++)
        {
            var foot = sources[i];
            if (foot.Position.Y >= Transform.Position.Y || !cooldown[i].TrueDone())
                continue;
            cooldown[i].Start();
            var turn = Maths.Look((-foot.Right).ToGround().Normalized());
            Run(Print((foot.Position with { Y = Transform.Position.Y }) + Vector3.Transform(localParticleOffset, turn), turn));
        }
    }

    private IEnumerator<Wait> Print(Vector3 place, Quaternion turn)
    {
        yield return Wait.Seconds(spawnDelay);
        if (particleSystem)
            particleSystem.Emit(place, turn);
    }
}
