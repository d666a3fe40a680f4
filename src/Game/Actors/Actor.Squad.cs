namespace Game;

/// <summary>Credit for deeds, and signs to comrades.</summary>
public partial class Actor
{
    private const int KILL_VOICE = 2;

    public void OnGotKill(Actor target)
    {
        if (scoreboardEntry)
            scoreboardEntry.AddKill();
        if (aiControlled || target.controller is not AiActorController { modifier.showKillMessage: true })
            return;
        KillIndicatorUi.ShowActorMessage("击败", target);
        KillIndicatorUi.PlayKillChime();
        if (target.team != team && IsPlayerWithHud(out var hud))
        {
            hud.AddKillNumber(2);
            hud.KillCount();
        }
        JSDH.PlayAn();
        var hub = RunForever.ins;
        if (!hub.IsKillEmyVoice)
            return;
        hub.Run(hub.KillEmyTime());
        MusicCollider.ChangeBgm(KILL_VOICE, hub.KillTime);
        hub.KillTime = (hub.KillTime + 1) % 3;
    }

    public void OnGotVehicleKill(bool disabled, Vehicle vehicle)
    {
        if (!aiControlled)
        {
            var deed = disabled ? GameManager.Localized("重創 ", "hit ") : GameManager.Localized("摧毀 ", "destroy ");
            KillIndicatorUi.ShowMessage(deed + vehicle.name);
        }
        if (!disabled && scoreboardEntry)
            scoreboardEntry.AddVehicle();
    }

    public void OnGotFlagCapture()
    {
        if (scoreboardEntry)
            scoreboardEntry.AddFlag();
    }

    /// <summary>Comrades of the player are always in view.</summary>
    public void OnJoinPlayerSquad() => animator.CullingMode = AnimatorCullingMode.AlwaysAnimate;
    public void OnDroppedFromSquad() => animator.CullingMode = AnimatorCullingMode.CullUpdateTransforms;

    public void EmoteSwing() => Sign("melee");
    public void EmoteHail() => Sign("hail");
    public void EmoteRegroup() => Sign("regroup");
    public void EmoteMove() => Sign("move");
    public void EmoteHalt() => Sign("halt");

    private void Sign(string trigger)
    {
        if (!dead && !ragdoll.IsRagdoll() && animator.Enabled)
            animator.SetTrigger(trigger);
    }
}
