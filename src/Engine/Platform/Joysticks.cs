using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Engine;

/// <summary>
/// Handles flight sticks, wheels and old gamepads, whose buttons have no standard names. Their axes and buttons are only numbered; they are
/// mapped, in that order, to those of a standard gamepad.
/// </summary>
internal static unsafe class Joysticks
{
    private static readonly (int Side, KeyCode Key)[] hat =
        [((int)SDL_HAT_UP, KeyCode.PadUp), ((int)SDL_HAT_DOWN, KeyCode.PadDown), ((int)SDL_HAT_LEFT, KeyCode.PadLeft), ((int)SDL_HAT_RIGHT, KeyCode.PadRight)];

    public static void Translate(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EVENT_JOYSTICK_ADDED when !SDL_IsGamepad(happened.jdevice.which):
                SDL_OpenJoystick(happened.jdevice.which);
                break;
            case SDL_EVENT_JOYSTICK_AXIS_MOTION when happened.jaxis.axis <= (byte)PadAxis.RightTrigger && IsPlain(happened.jaxis.which):
                Input.Push(WindowEvents.Pad((PadAxis)happened.jaxis.axis, happened.jaxis.value));
                break;
            case SDL_EVENT_JOYSTICK_BUTTON_DOWN or SDL_EVENT_JOYSTICK_BUTTON_UP when KeyCode.PadSouth + happened.jbutton.button is <= KeyCode.PadPaddle3 and var key && IsPlain(happened.jbutton.which):
                Input.Push(happened.jbutton.down ? InputEvent.Down(key) : InputEvent.Up(key));
                break;
            case SDL_EVENT_JOYSTICK_HAT_MOTION when IsPlain(happened.jhat.which):
                foreach (var (side, key) in hat)
                    Input.Push((happened.jhat.value & side) != 0 ? InputEvent.Down(key) : InputEvent.Up(key));
                break;
        }
    }

    public static string[] Names()
    {
        int count;
        var found = SDL_GetJoysticks(&count);
        var names = new string[found is null ? 0 : count];
        for (var i = 0; i < names.Length; i++)
            names[i] = SDL_GetJoystickNameForID(found[i]) ?? "";
        SDL_free((nint)found);
        return names;
    }

    /// <summary>Whether a device is a plain joystick and not a gamepad, which the system reports as a joystick, too.</summary>
    private static bool IsPlain(SDL_JoystickID which) => SDL_GetGamepadFromID(which) is null;
}
