namespace Game;

/// <summary>Poses a soldier for a picture or a film: gives his hands something to hold and his eyes something to look at.</summary>
[ForAuthors("Soldiers")]
public sealed class ForceIk : Component
{
    public Transform? ikTargetL, ikTargetR, lookTarget;
    private ActorIk? ik;

    protected override void OnStarted()
    {
        ik = GetInChildren<ActorIk>(includeInactive: true);
        if (!ik)
            return;
        (ik.handTargetL, ik.handTargetR) = (ikTargetL, ikTargetR);
        ik.SetHandIkEnabled(ikTargetL, ikTargetR);
    }

    protected override void OnFrame()
    {
        if (!ik || !lookTarget)
            return;
        ik.aimPoint = lookTarget.Position;
        ik.weight = 1;
        ik.turnBody = false;
    }
}
