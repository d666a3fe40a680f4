namespace Game;

public sealed partial class KestinInput
{
    /// <summary>The binding of one action to keys or to an axis of a device. It also tells whether the action is held now.</summary>
    public struct Axis(KeyCode positive, KeyCode negative)
    {
        public KeyCode posKeyCode = positive, negKeyCode = negative;
        public string? deviceAxis;
        /// <summary>Whether the action is bound to an axis of mouse or gamepad, instead of keys.</summary>
        public bool useDeviceAxis;
        public bool invertDeviceAxis;
        public bool applyDeadzone;
        internal int deviceAxisIndex = -1;
        internal bool isMouseAxis, isScrollWheel;
        internal bool pressed, held, released;

        public readonly bool HasBoundInput() => posKeyCode != KeyCode.None || negKeyCode != KeyCode.None || useDeviceAxis;
        public readonly bool GetButton() => held;
        public readonly bool GetButtonDown() => pressed;
        public readonly bool GetButtonUp() => released;
        public readonly bool IsMouseAxis() => isMouseAxis;
        public readonly bool IsNumberRow() => (int)posKeyCode is >= NUMBER_ROW_KEY_INDEX_START and <= NUMBER_ROW_KEY_INDEX_END;

        public readonly float GetValue()
        {
            if (!useDeviceAxis)
                return ignoreNumberRowBinds && IsNumberRow() ? 0 : (Input.IsHeld(posKeyCode) ? 1 : 0) - (Input.IsHeld(negKeyCode) ? 1 : 0);
            var value = Input.Axis(deviceAxisIndex);
            if (invertDeviceAxis)
                value = -value;
            return applyDeadzone && MathF.Abs(value) <= AXIS_BUTTON_DEADZONE ? 0 : value;
        }

        public void Update(bool scrollEnabled)
        {
            var before = held;
            held = (scrollEnabled || !isScrollWheel) && GetValue() > 0;
            pressed = held && !before;
            released = before && !held;
        }

        public void BindPositiveKeyCode(KeyCode key)
        {
            posKeyCode = key;
            LeaveAxis();
        }

        public void BindNegativeKeyCode(KeyCode key)
        {
            negKeyCode = key;
            LeaveAxis();
        }

        public void BindDeviceAxis(string name, bool invert)
        {
            deviceAxisIndex = GetDeviceAxisIndex(name);
            invertDeviceAxis = invert;
            posKeyCode = negKeyCode = KeyCode.None;
            deviceAxis = name;
            useDeviceAxis = deviceAxisIndex >= 0;
            UpdateBindFlags();
        }

        public readonly string PositiveLabel() =>
            useDeviceAxis ? $"{DEVICE_AXES[deviceAxisIndex]} {(invertDeviceAxis ? '-' : '+')}" : Label(posKeyCode);

        /// <summary>The name of the key for hints on the HUD: what is printed on it, or "mouse" and the like for an axis.</summary>
        public readonly string KeyCap() => (useDeviceAxis ? deviceAxisIndex : -1) switch
        {
            InputAxes.MouseX or InputAxes.MouseY => GameManager.Localized("鼠标", "mouse"),
            InputAxes.StickX or InputAxes.StickY => GameManager.Localized("左摇杆", "left stick"),
            InputAxes.FirstStick or InputAxes.FirstStick + 1 => GameManager.Localized("右摇杆", "right stick"),
            < 0 when posKeyCode != KeyCode.None => Keyboard.NameOf(posKeyCode),
            _ => PositiveLabel(),
        };

        public readonly string NegativeLabel() =>
            useDeviceAxis ? $"{DEVICE_AXES[deviceAxisIndex]} {(invertDeviceAxis ? '+' : '-')}" : Label(negKeyCode);

        /// <summary>Finds the axis by its name. If there is none of that name, the action counts as not bound.</summary>
        public void DeserializeAxisString()
        {
            if (!useDeviceAxis)
                return;
            deviceAxisIndex = GetDeviceAxisIndex(deviceAxis ?? "");
            if (deviceAxisIndex >= 0)
                return;
            useDeviceAxis = false;
            Log.Error($"Could not find input device axis {deviceAxis}");
        }

        public void UpdateBindFlags()
        {
            var name = useDeviceAxis ? DEVICE_AXES[deviceAxisIndex] : "";
            isScrollWheel = name == SCROLL_WHEEL_AXIS;
            applyDeadzone = name.Contains("Joy");
            isMouseAxis = MOUSE_AXIS_NAMES.Contains(name);
        }

        private void LeaveAxis()
        {
            useDeviceAxis = invertDeviceAxis = false;
            deviceAxisIndex = -1;
            UpdateBindFlags();
        }

        /// <summary>The key's name by its place on an American keyboard, and in brackets what is printed on it if that is another letter.</summary>
        private static string Label(KeyCode key) => key == KeyCode.None ? "" : Keyboard.IsAmerican(key) ? key.ToString() : $"{key} ({Keyboard.NameOf(key)})";
    }
}
