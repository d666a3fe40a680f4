using static Game.KestinInput;

namespace Game;

/// <summary>Handles the time from the player's death to his next life.</summary>
public sealed partial class FpsActorController
{
    /// <summary>Whether the player is ready to come back; modes ask this before they spawn him.</summary>
    [State] public bool hasAcceptedLoadoutAfterDeath = true;
    private bool hasAcceptedLoadoutOnce;
    private TimedAction readyToRespawnCooldownAction = new(1), faceKillerAction = new(6);
    private Actor? killer;
    /// <summary>The direction in which the player looked when he died.</summary>
    private Quaternion faceKillerOrigin = Quaternion.Identity;

    /// <summary>Whether the player has gone into battle at least once in this match.</summary>
    public bool HasAcceptedLoadout => hasAcceptedLoadoutOnce;

    public override WeaponManager.LoadoutSet? GetLoadout()
    {
        if (LoadoutUi.instance)
            return LoadoutUi.instance.loadout;
        // Without a screen to choose on the player gets the first weapon of each kind.
        return new() { primary = First(WeaponManager.WeaponSlot.Primary), secondary = First(WeaponManager.WeaponSlot.Secondary), gear1 = First(WeaponManager.WeaponSlot.Gear) };

        static WeaponManager.WeaponEntry? First(WeaponManager.WeaponSlot slot) => WeaponManager.instance.allWeapons.Find(entry => entry.slot == slot && entry.prefab);
    }

    private void UpdateDeployment()
    {
        if (actor.dead && faceKillerAction.TrueDone() && Input.IsHeld(KeyCode.LeftShift) && Input.IsPressed(KeyCode.K))
            attractMode = new AttractMode(this);
        if ((GetButtonDown(KeyBinds.Fire) || InputFire.IsPressed) && actor.dead && readyToRespawnCooldownAction.TrueDone()
            && GameModeBase.instance && GameModeBase.instance.allowDefaultRespawn && ModelPanelUI.MayDeploy())
            hasAcceptedLoadoutAfterDeath = true;
        if (!GetButtonDown(KeyBinds.OpenLoadout) && !InputOpenLoadout.IsPressed)
            return;
        if (!LoadoutUi.IsOpen())
            OpenLoadout();
        else if (!actor.dead || ModelPanelUI.MayDeploy())
            CloseLoadout();
        MatchEvents.Raise(new PlayerPaused());
    }

    public void OpenLoadout()
    {
        if (!OpenScreens.BattleHears(KeyBinds.OpenLoadout) || GameManager.IsSpectating() || GameModeBase.instance is { IsAlive: true, OffersLoadout: false }
            || actor.dead && hasAcceptedLoadoutOnce && GameModeBase.instance is { IsAlive: true, GivesOneLife: true })
            return;
        LoadoutUi.Show(!actor.dead);
        LoadoutUi.DeadShow();
    }

    public void CloseLoadout()
    {
        LoadoutUi.Hide();
        if (!hasAcceptedLoadoutOnce && !GameManager.IsSpectating())
        {
            hasAcceptedLoadoutOnce = true;
            if (GameModeBase.instance)
                GameModeBase.instance.PlayerAcceptedLoadoutFirstTime();
        }
        hasAcceptedLoadoutAfterDeath = true;
    }

    public override void Die(Actor? killer)
    {
        hasAcceptedLoadoutAfterDeath = false;
        readyToRespawnCooldownAction.Start();
        playerSquad?.DropMember(this);
        playerSquad = null;
        leader.LeaveChoice();
        PlayerOperation.Die();
        if (GameManager.gameOver)
            return;     // the player no longer sees his soldier, but the result of the match
        JSDH.PlayAn();
        OpenScreens.GiveWay(toDeath: true);
        wreck = place.Wreck;
        ThirdPersonCamera();
        UpdateThirdPersonCamera(forceUseActorPosition: true);
        if (killer && killer != actor)
            RememberKiller(killer);
        else
            KillCamera.ShowSuicide();
        SpawnCountdownUi.OnDeath();
        Mix("Default", 4);
        MatchEvents.Raise(new PlayerPaused());
    }

    private void RememberKiller(Actor who)
    {
        if (GameModeBase.instance is { IsAlive: true, allowDefaultRespawn: true })
        {
            OpenLoadout();
            LoadoutUi.WaitForFall();
        }
        var hub = RunForever.ins;
        MusicCollider.ChangeBgm(MusicPlayer.Death, hub.DieTime);
        hub.DieTime = (hub.DieTime + 1) % 4;
        KillCamera.RenderKillCamera(who);
        KillCamera.Show(who, multiLangConst.GetValue(MeansOfHarm.NameFor(who)));
        (faceKillerOrigin, killer) = (fpCamera.Transform.Rotation, who);
        faceKillerAction.Start();
    }

    /// <summary>Turns the dead player's view to his killer, and zooms in for a moment.</summary>
    private void FaceKiller()
    {
        if (!killer)
            return;
        var way = killer.Position() + Vector3.UnitY - tpCamera.Transform.Position;
        var fitting = MathF.Atan2(10, way.Length()) * Maths.RadiansToDegrees;
        var r = faceKillerAction.Ratio();
        fpCameraRoot.Rotation = Quaternion.Normalize(Quaternion.Lerp(faceKillerOrigin, Maths.Look(way), Maths.SmoothStep(0, 1, (r - 0.1f) * 6)));
        var zoom = Maths.SmoothStep(0, 1, 2 * MathF.Sin(MathF.Tau * Math.Clamp((r - 0.2f) * 1.1f, 0, 1)));
        tpCamera.FieldOfView = DEFAULT_FOV + (MathF.Min(fitting, DEFAULT_FOV) - DEFAULT_FOV) * zoom;
    }

    public override void StartRagdoll()
    {
        ResetToggles();
        actor.SetImposterRenderingEnabled(false);
        ThirdPersonCamera();
    }

    public override void GettingUp()
    {
        Transform.Position = actor.ragdoll.Position();
        actor.Transform.LocalPosition = actorLocalOrigin;
    }

    public override void EndRagdoll()
    {
        actor.SetImposterRenderingEnabled(true);
        hasNotBeenGroundedAction.Start();
        FirstPersonCamera();
    }

    public override void SpawnAt(Vector3 position, Quaternion rotation)
    {
        KillCamera.Hide();
        OpenScreens.GiveWay();      // the mode may bring him back before he has chosen
        faceKillerAction.Stop();
        EffectUi.FadeIn(EffectUi.FadeType.EyeAndFullScreen, 0.3f, Color.Black);
        if (Collector.RunsShort)
            Collector.MakeRoom();       // while the screen is still black
        if (overrideCamera)
            CancelOverrideCamera();
        SceneryCamera.StopRendering();
        SetPositionAndRotation(position, rotation);
        kickCooldownAction.Start();
        hasNotBeenGroundedAction.Start();

        allowPlayerControlledTpCamera = allowExitVehicle = true;
        attractMode = null;
        helicopterAutoHoverEnabled = false;
        place.Forget();
        wreck = null;
        FirstPersonCamera();
        StandUp();
        PutEyes(cameraHolder, new Vector3(0, targetCameraHeight, 0));
        cameraHeight = targetCameraHeight;
        fpParent.ResetRecoil();
        fpParent.ResetCameraOffset();
        aimInput.Reset();
        sprintCannotFireAction.Start();     // the click that sent the player into battle must not fire a shot
        actor.UpdateCachedValues();     // so that the player's squad lines up here, not where he was before
        _ = new Squad([this]);
        Mix("Default", 1);
    }
}
