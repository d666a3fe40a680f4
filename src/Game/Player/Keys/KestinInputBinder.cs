namespace Game;

/// <summary>
/// A row of the key menu for one action. It shows what the action is bound to, and binds it to the next key, button or axis that the player uses.
/// </summary>
public sealed class KestinInputBinder : Component
{
    private const string REBIND_MESSAGE = "Press a button";
    private const float BIND_MIN_AXIS_CHANGE = 0.2f, CLEAR_PULL = 100 * Input.UnitsPerPixel;

    public KestinInput.KeyBinds input;
    /// <summary>Whether the action has only one direction, like a plain button.</summary>
    public bool onlyPositive;

    [State] public bool waitingForRebind;
    private bool rebindPositive;
    private int waitingSince;
    private Button? positiveButton, negativeButton;
    private Text? positiveButtonLabel, negativeButtonLabel;
    private static readonly float[] initialAxisValue = new float[KestinInput.DEVICE_AXES.Count], pulled = new float[KestinInput.DEVICE_AXES.Count];

    public void UpdateLabels()
    {
        var binding = KestinInput.GetInput(input);
        if (positiveButtonLabel)
            positiveButtonLabel.Value = binding.PositiveLabel();
        if (negativeButtonLabel)
            negativeButtonLabel.Value = binding.NegativeLabel();
    }

    public void PositiveRebind() => Rebind(positive: true);
    public void NegativeRebind() => Rebind(positive: false);

    public void CancelRebind()
    {
        waitingForRebind = false;
        foreach (var button in new[] { positiveButton, negativeButton })
            if (button)
                button.Interactable = true;
        UpdateLabels();
    }

    protected override void OnCreated()
    {
        var buttons = Object.GetAllInChildren<Button>(includeInactive: true);
        if (buttons.Count < (onlyPositive ? 1 : 2))
        {
            Log.Warning($"Kestin Input Binder: Could not find enough buttons for input binder {input}");
            return;
        }
        positiveButton = buttons[0];
        positiveButton.Clicked += PositiveRebind;
        positiveButtonLabel = positiveButton.GetInChildren<Text>(includeInactive: true);
        if (!onlyPositive)
        {
            negativeButton = buttons[1];
            negativeButton.Clicked += NegativeRebind;
            negativeButtonLabel = negativeButton.GetInChildren<Text>(includeInactive: true);
        }
    }

    protected override void OnEnabled() => UpdateLabels();

    private bool IsLooking => input is KestinInput.KeyBinds.AimX or KestinInput.KeyBinds.AimY;
    private bool IsSteering => input is KestinInput.KeyBinds.CarSteer or KestinInput.KeyBinds.HeliYaw or KestinInput.KeyBinds.HeliPitch or KestinInput.KeyBinds.HeliRoll;

    protected override void OnDisabled() => CancelRebind();

    protected override void OnFrame()
    {
        // Skips the frame of the click that began the wait, which would be taken as the new key.
        if (!waitingForRebind || waitingSince == Clock.Frame)
            return;
        if (Input.IsPressed(KeyCode.Escape) || HasClickedElsewhere)
        {
            CancelRebind();
            return;
        }
        if (Input.AnyKeyDown)
            foreach (var key in KestinInput.keyCodes)
                if (Input.IsPressed(key))
                {
                    BindKeyCode(key);
                    break;
                }
        var axes = KestinInput.GetBindableDeviceAxes();
        for (var i = 0; i < axes.Count; i++)
        {
            // The mouse moves whenever somebody reaches for a key, so its movement counts at once only for looking. For steering it must be
            // pulled clearly to one side, and all other actions cannot use it.
            var mustPull = !IsLooking && KestinInput.MOUSE_AXIS_NAMES.Contains(axes[i]);
            if (mustPull && !IsSteering)
                continue;
            var change = mustPull ? pulled[i] += Input.Axis(axes[i]) : Input.Axis(axes[i]) - initialAxisValue[i];
            if (MathF.Abs(change) > (mustPull ? CLEAR_PULL : BIND_MIN_AXIS_CHANGE))
                BindAxis(axes[i], change < 0);
        }
    }

    /// <summary>
    /// Whether the player has clicked another control, which cancels the binding. A click on this one, or on nothing, binds the mouse button.
    /// </summary>
    private static bool HasClickedElsewhere => Input.IsPressed(KeyCode.Mouse0) && Pointers.Selected;

    private void Rebind(bool positive)
    {
        CancelRebind();
        var (button, label) = positive ? (positiveButton, positiveButtonLabel) : (negativeButton, negativeButtonLabel);
        if (label)
            label.Value = REBIND_MESSAGE;
        waitingForRebind = true;
        waitingSince = Clock.Frame;
        rebindPositive = positive;
        button!.Interactable = false;
        StoreInitialAxisValues();
    }

    private void BindKeyCode(KeyCode key)
    {
        if (rebindPositive)
            KestinInput.BindPositiveKeyCode(input, key);
        else
            KestinInput.BindNegativeKeyCode(input, key);
        EndRebind();
    }

    /// <summary>Binds the action to an axis of the mouse or gamepad that the player has moved.</summary>
    /// <param name="invert">
    /// Whether the player moved the axis to its negative side. This movement is bound to the direction whose button he clicked before.
    /// </param>
    private void BindAxis(string axis, bool invert)
    {
        KestinInput.BindDeviceAxis(input, axis, rebindPositive ? invert : !invert);
        EndRebind();
    }

    private void EndRebind()
    {
        Run(EnableButtonInteraction((rebindPositive ? positiveButton : negativeButton)!));
        waitingForRebind = false;
        UpdateLabels();
    }

    /// <summary>
    /// Enables the button again when the left mouse button has been released. Otherwise the click that was just bound would press it once more.
    /// </summary>
    private static IEnumerator<Wait> EnableButtonInteraction(Button button)
    {
        while (Input.IsHeld(KeyCode.Mouse0))
            yield return Wait.RealSeconds(0.1f);
        button.Interactable = true;
    }

    private static void StoreInitialAxisValues()
    {
        Array.Clear(pulled);
        var axes = KestinInput.GetBindableDeviceAxes();
        for (var i = 0; i < axes.Count; i++)
            initialAxisValue[i] = Input.Axis(axes[i]);
    }
}
