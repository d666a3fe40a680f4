namespace Game;

/// <summary>The sound of wind in the leaves. The more trees stand around the listener, the louder it is.</summary>
public sealed class LeavesSound : FadingSound
{
    private const float REACH = 20, PAUSE = 1;
    private const int WOOD = 8, MOST_THINGS = 256;

    private static readonly Collider[] around = new Collider[MOST_THINGS];
    private float share;

    protected override float Share() => share;
    protected override float Haste => 0.06f;

    protected override void OnStarted() => Schedule(nameof(CountTrees), CountTrees, 0, PAUSE);

    private void CountTrees()
    {
        if (AudioListener.Current is not { IsAlive: true } ears)
            return;
        var trees = 0;
        var things = around.AsSpan(0, Physics.OverlapSphere(ears.Transform.Position, REACH, around, Masks.Level));
        foreach (var thing in things)
            if (Trees.Of(thing))
                trees++;
        things.Clear();     // old references would keep a level in memory after its end
        share = MathF.Min((float)trees / WOOD, 1);
    }
}
