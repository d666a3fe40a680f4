namespace Game;

/// <summary>How a bot becomes alert, and how he alarms his squad.</summary>
public sealed partial class AiActorController
{
    private const float HARD_HIT = 20;

    /// <summary>Whether the bot is alert. Until then he does not expect an enemy.</summary>
    [State] public bool isAlert = true;
    /// <summary>Whether the bot strolls instead of marching while he is not alert.</summary>
    [State] public bool forceUnalertMovementSpeed;
    private TimedAction alertSquadAction = new(2);
    private bool isAlertingSquad;

    private void UpdateAlarm()
    {
        if (isAlertingSquad && alertSquadAction.TrueDone())
        {
            CancelAlertSquad();
            squad?.SetAlert(applyToMembers: true);
        }
        if (!isAlert && (HasSpottedTarget() || IsTakingFire() || ActorManager.ActorCanHearEnemy(actor)))
            SetAlert();
    }

    public override bool IsAlert() => isAlert;
    public override bool IdlePose() => !isAlert;

    /// <summary>Alarms the bot; a moment later his squad knows as well.</summary>
    public void SetAlert()
    {
        isAlert = true;
        forceUnalertMovementSpeed = watching.slowTargetDetection = false;
        if (squad is not { isAlert: false } || isAlertingSquad)
            return;
        isAlertingSquad = true;
        alertSquadAction.StartLifetime(PARAMETERS.ALERT_SQUAD_TIME);
    }

    /// <summary>Calms the bot. He no longer looks round corners, so he does not slow down for them either.</summary>
    public void SetNotAlert(bool limitSpeed) => (isAlert, forceUnalertMovementSpeed, walking.isTraversingCorner) = (false, limitSpeed, false);

    public void CancelAlertSquad() => isAlertingSquad = false;

    public override void ReceivedDamage(bool friendlyFire, float damage, float balanceDamage, Vector3 point, Vector3 direction, Vector3 force)
    {
        if (!HasSpottedTarget())
        {
            LookAt(point - 10 * direction);
            DisableAutoLookAround(1);
        }
        else if (damage > HARD_HIT || balanceDamage > HARD_HIT)
        {
            targeting.StartAcquireTargetAimPenaltyAction(0.4f);
        }
        if (!friendlyFire)
            SetAlert();
    }
}
