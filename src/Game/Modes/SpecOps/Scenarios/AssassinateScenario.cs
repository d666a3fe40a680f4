/*
 * Makes the last guard the target and follows him through two phases in Update. Until he is
 * identified, an unbroken look from the player runs a timer; afterwards the objective's marker
 * follows him. Completion depends on his death alone, so he may be killed unidentified.
 */
namespace Game;

/// <summary>A task: kill an officer in a guarded place. The squad's lookout marks him once the player has looked at him for a moment.</summary>
public sealed class AssassinateScenario : SpecOpsScenario
{
    /// <summary>
    /// A dot product of 0.99 allows about 8 degrees between the view's centre and the target.
    /// </summary>
    public const float IDENTIFY_DISTANCE = 300, IDENTIFY_DOT = 0.99f;

    public Actor targetActor = null!;
    private bool targetIdentified;
    private TimedAction identifyAction = new(1);

    public override void Initialize(SpecOpsMode mode, SpawnPoint point)
    {
        base.Initialize(mode, point);
        // The base call creates the guards, so the list is empty before it.
        targetActor = actors[^1];
        targetActor.name = $"Lt. {targetActor.name}";
        if (mode.commOfficerAccessory is { } radio)
            targetActor.AddAccessory(radio);
        objective = ObjectiveUi.CreateObjective(GameManager.Localized("除掉通信军官", "Neutralize Comm. Officer"), SpawnPointObjectivePosition());
    }

    public override bool IsCompletedTest() => targetActor.dead;

    public override void Update()
    {
        base.Update();
        if (targetActor.dead)
            return;
        if (targetIdentified)
        {
            objective!.SetWorldTarget(targetActor.CenterPosition());
        }
        else if (!IsLookedAt())
        {
            // Restarting on every update without a look means that glances do not add up.
            identifyAction.Start();
        }
        else if (identifyAction.TrueDone())
        {
            targetIdentified = true;
            specOps.OnAssassinationTargetIdentified(targetActor);
        }
    }

    private bool IsLookedAt()
    {
        var camera = FpsActorController.ActiveCamera;
        // The camera is checked first because the later terms read its transform.
        return specOps.IntroIsDone() && camera && Vector3.Dot((targetActor.CenterPosition() - camera.Transform.Position).Normalized(), camera.Transform.Forward) > IDENTIFY_DOT
            && ActorManager.ActorDistanceToPlayer(targetActor) < IDENTIFY_DISTANCE && ActorManager.ActorCanSeePlayer(targetActor)
            && !Trees.Hide(camera.Transform.Position, targetActor.CenterPosition());
    }
}
