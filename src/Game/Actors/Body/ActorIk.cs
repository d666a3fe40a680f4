namespace Game;

/// <summary>Makes a soldier look where he aims and hold what he grips, whatever the animation does.</summary>
public sealed class ActorIk : Component
{
    public Vector3 aimPoint;
    /// <summary>Whether the chest turns with the soldier's look.</summary>
    public bool turnBody = true;
    public float weight;
    /// <summary>A place to which only the head turns; the weight, from 0 to 1, says how far.</summary>
    public Vector3 headPoint;
    public float headWeight;
    public bool leftHandIk, rightHandIk;
    public Transform? handTargetL, handTargetR;
    private Animator? animator;

    public void SetHandIkEnabled(bool left, bool right) => (leftHandIk, rightHandIk) = (left, right);

    protected override void OnCreated()
    {
        animator = Get<Animator>();
        if (animator)
            animator.GoalsWanted += SetGoals;
    }

    private void SetGoals()
    {
        animator!.SetLookAtPosition(Vector3.Lerp(aimPoint, headPoint, headWeight));
        animator.SetLookAtWeight(weight, turnBody ? weight * (1 - headWeight) : 0, weight);
        Grip(LimbGoal.LeftHand, leftHandIk ? handTargetL : null);
        Grip(LimbGoal.RightHand, rightHandIk ? handTargetR : null);
    }

    private void Grip(LimbGoal hand, Transform? target)
    {
        var isHolding = target ? 1 : 0;
        animator!.SetIkPositionWeight(hand, isHolding);
        animator.SetIkRotationWeight(hand, isHolding);
        if (!target)
            return;
        animator.SetIkPosition(hand, target.Position);
        animator.SetIkRotation(hand, target.Rotation);
    }
}
