namespace Game;

/// <summary>What the buttons of the touch controls do, except for those that only set a flag.</summary>
public sealed partial class InputCancasRoot
{
    /// <summary>
    /// Shows the use button if there is something to use, and the buttons for seat and camera while the player sits in a vehicle.
    /// </summary>
    private void ShowUseButton()
    {
        var player = FpsActorController.instance;
        if (!player)
            return;
        var isSeated = player.actor.IsSeated();
        Show(isSeated || player.FindSeatAhead() != null, useButton);
        Show(isSeated, switchSeatButton, tpsButton);
        SetUseLabel(useButton, isSeated);
    }

    public void IsInCarRange(bool inRange, bool isInSeat)
    {
        Show(false, carswitch);
        Show(inRange, carout);
        SetUseLabel(carout, isSeated: false);
    }

    public void IsSeat()
    {
        Show(true, carswitch, carout);
        SetUseLabel(carout, isSeated: true);
    }

    public void IsNotSeat() => Show(false, carswitch, carout);

    private static void SetUseLabel(SceneObject? button, bool isSeated)
    {
        if (button && button.GetInChildren<Text>() is { IsAlive: true } label)
            label.Value = isSeated ? GameManager.Localized("下車", "GetDown") : GameManager.Localized("上車", "USE");
    }

    public void ClickSwitchSeat() => IsSwitchSeat = true;
    public void ClickTakeCar() => IsTakeCar = true;
    public void ClickExitCar() => IsTakeCar = true;
    public void ClickChange3rd() => IsChange3rd = true;
    public void ClickScoreBorad() => IsScoreBroad = true;

    /// <summary>Moves the player to the next seat of his vehicle.</summary>
    public void ChangeSeat()
    {
        if (FpsActorController.instance is not { IsAlive: true } player || player.actor.seat is not { IsAlive: true, vehicle.IsAlive: true } seat)
            return;
        var seats = seat.vehicle.seats;
        player.actor.SwitchSeat((seats.IndexOf(seat) + 1) % seats.Count, swapIfOccupied: false);
    }

    public void ChangeSensitivity()
    {
        if (sliddd)
            Options.SetSlider(OptionSlider.Id.MouseSensitivity, sliddd.Value);
    }

    public void OpenSliderModifierShower() => ShowSlider(true);
    public void CloseSliderModifierShower() => ShowSlider(false);

    private void ShowSlider(bool shown)
    {
        Show(shown, slider, close_slider);
        Show(!shown, open_slider);
    }

    public void OpenSettings()
    {
        if (!setting_ok)
            setting_ok = AdMgrHelper.ShowADGeneral(ConfigDyncmicClient.ins.EnableADBattleUISetting);
        IngameMenuUi.Show();
        MatchEvents.Raise(new PlayerPaused());
    }

    public void OnEnableAutoShotChanged()
    {
        IsAutoShot = !IsAutoShot;
        SyncAutoShotStatus();
    }

    public void SyncAutoShotStatus()
    {
        if (autoShotTxt)
            autoShotTxt.Value = IsAutoShot ? "ON" : "OFF";
        Show(IsAutoShot, autoShotImage);
        Show(!IsAutoShot, autoShotOffImage);
    }

    /// <summary>
    /// Shows the button for automatic fire only if the new weapon supports it. Must be called when the player switches to another weapon.
    /// </summary>
    public void OnWeaponChanged(Weapon weapon)
    {
        Show(weapon.configuration.autoFireSuport, autoShotSuport);
        SyncAutoShotStatus();
    }

    public void SetHasWatchAutoShotAD()
    {
        Show(false, imgAdAutoFire);
        hasWatchAutoShotAD = true;
        SyncAutoShotStatus();
    }

    public void ShowNeterr() => Show(true, neterr);

    public void OnClickNeterror()
    {
        Show(false, neterr);
        Scenes.Load("GameLogin");
    }

    public static void ResetEnv() => Clock.Scale = 1;
}
