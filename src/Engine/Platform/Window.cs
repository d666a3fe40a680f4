using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// The one window of the game with its OpenGL 3.3 context. While none is open (<see cref="Gl"/> is null) the game runs all the same, but
/// nothing may use the graphics card. With the environment variable SDL_VIDEO_DRIVER=offscreen it draws without a display.
/// </summary>
[ProcessWide]
public static unsafe class Window
{
    private static SDL_Window* handle;
    private static SDL_GLContextState* context;
    private static bool vSync, isMinimised;

    /// <summary>Access to the graphics card, or null when nothing is drawn.</summary>
    public static GL? Gl { get; internal set; }

    /// <summary>Size of what is drawn in the window, in pixels.</summary>
    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;

    /// <summary>Whether the game ends after this frame.</summary>
    public static bool IsClosing { get; private set; }

    /// <summary>Whether keys and mouse go to this window.</summary>
    public static bool HasFocus { get; private set; } = true;

    /// <summary>Raised when the player switches to another window.</summary>
    public static event Action? Left;

    /// <summary>Raised when the window was minimised, and when it was restored.</summary>
    public static event Action? Minimised, Restored;

    /// <summary>
    /// Raised when the player wants to end the game. A listener that returns true keeps it open, to ask about unsaved work, and then calls
    /// <see cref="CloseUnasked"/> if the answer is yes. Raised again when the player tries again.
    /// </summary>
    public static event Func<bool>? HoldsOpen;

    /// <summary>
    /// Whether each frame waits for the display, so that none is torn. It is off at first, since <see cref="FramePace"/> keeps the pace
    /// without delaying what the player does.
    /// </summary>
    public static bool VSync
    {
        get => vSync;
        set
        {
            vSync = value;
            if (handle is not null && !SDL_GL_SetSwapInterval(value ? 1 : 0))
                Log.Info($"This display decides itself about vertical sync: {SDL_GetError()}");
        }
    }

    internal static SDL_Window* Handle => handle;

    /// <summary>Sets the size that screens and cameras assume while there is no window.</summary>
    public static void Pretend(int width, int height) => (Width, Height) = (width, height);

    /// <summary>Opens the window with whatever video driver this system has. If none works, it fails with a message for the player.</summary>
    public static void Open(string title, int width, int height)
    {
        var reasons = new List<string>();
        foreach (var driver in Drivers())
        {
            if (TryOpen(driver, title, width, height) is not { } reason)
            {
                ReadSize();
                VSync = vSync;
                WindowEvents.ReadKeyboard();
                Hook();
                Log.Info($"Window: {SDL_GetCurrentVideoDriver()}, {Gl!.GetStringS(StringName.Renderer)}, OpenGL {Gl.GetStringS(StringName.Version)}");
                return;
            }
            reasons.Add(reason);
        }
        throw new NoWindowException(string.Join("; ", reasons.Distinct()));
    }

    public static void Show()
    {
        if (handle is not null)
            SDL_GL_SwapWindow(handle);
    }

    /// <summary>
    /// Handles all events that the system has reported since the last frame. Those for the window are handled here; keys, mouse and the like
    /// go to <see cref="Input"/>.
    /// </summary>
    public static void Pump()
    {
        if (handle is null)
            return;
        WindowEvents.FollowInput(handle);
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            switch (happened.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT:
                    AskToClose();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                    ReadSize();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                    Return();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    Leave();
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                    isMinimised = true;
                    Minimised?.Invoke();
                    break;
                // The system also reports this of a window that was maximised.
                case SDL_EventType.SDL_EVENT_WINDOW_RESTORED when isMinimised:
                    isMinimised = false;
                    Restored?.Invoke();
                    break;
                default:
                    WindowEvents.Translate(happened, SDL_GetWindowPixelDensity(handle));
                    break;
            }
    }

    /// <summary>Releases all keys and buttons, since their events go to another window from now on.</summary>
    public static void Leave()
    {
        HasFocus = false;
        Input.Push(InputEvent.FocusLost());
        Left?.Invoke();
    }

    /// <summary>Notes that keys and mouse have come back to this window.</summary>
    public static void Return() => HasFocus = true;

    /// <summary>Ends the game after this frame, as if the player had closed the window, unless someone <see cref="HoldsOpen"/>.</summary>
    public static void AskToClose()
    {
        try
        {
            foreach (var holdsOpen in Delegate.EnumerateInvocationList(HoldsOpen))
                if (holdsOpen())
                    return;
        }
        catch (Exception failure)
        {
            Log.Failure("A question before the end", failure);      // the game ends all the same
        }
        IsClosing = true;
    }

    /// <summary>Ends the game after this frame without a question. Any thread may call.</summary>
    public static void CloseUnasked() => IsClosing = true;

    public static void Close()
    {
        if (handle is null)
            return;
        Loop.Off(Stage.Events, Pump);
        Loop.Off(Stage.Present, Show);
        Release();
    }

    /// <summary>
    /// The video drivers to try: first the system's own choice, or the one that SDL_VIDEO_DRIVER names; if that fails, all that can show a
    /// window.
    /// </summary>
    private static IEnumerable<string?> Drivers()
    {
        yield return null;
        for (var i = 0; i < SDL_GetNumVideoDrivers(); i++)
            if (SDL_GetVideoDriver(i) is { } driver and not ("offscreen" or "dummy" or "evdev"))
                yield return driver;
    }

    /// <summary>Tries to open the window with a video driver. Returns null when it is open, otherwise the reason why not.</summary>
    private static string? TryOpen(string? driver, string title, int width, int height)
    {
        if (driver is not null)
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");      // otherwise each finger would also be reported as a mouse
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");      // a signal must not count as a click on the window's cross: nobody is there to answer a question
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return SDL_GetError();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD))
            Log.Info($"No gamepads: {SDL_GetError()}");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        handle = SDL_CreateWindow(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (handle is not null && MakeContext())
            return null;
        var reason = SDL_GetError();
        Release();
        return reason;
    }

    /// <summary>
    /// Connects the window with the graphics card, and returns whether that has worked. If the driver can do so, it will report when the
    /// graphics card has lost all its data.
    /// </summary>
    private static bool MakeContext()
    {
        const int robust = 4, tellsLoss = 1;
        foreach (var canTell in (bool[])[true, false])
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, canTell ? robust : 0);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, canTell ? tellsLoss : 0);
            context = SDL_GL_CreateContext(handle);
            if (context is null)
                continue;
            Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
            return true;
        }
        return false;
    }

    /// <summary>Connects to the graphics card anew after its driver has crashed. Whoever draws notices this by a new <see cref="Gl"/>.</summary>
    internal static void RenewCard()
    {
        Gl = null;
        SDL_GL_DestroyContext(context);
        if (!MakeContext())
            Log.Error($"The game goes on without pictures: {SDL_GetError()}");
        else
            VSync = vSync;
    }

    private static void Release()
    {
        Gl = null;
        if (context is not null)
            SDL_GL_DestroyContext(context);
        if (handle is not null)
            SDL_DestroyWindow(handle);
        context = null;
        handle = null;
        SDL_Quit();
    }

    internal static void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(handle, &width, &height);
        // Some systems report no size for a minimised window, but cameras always need one.
        (Width, Height) = (Math.Max(width, 1), Math.Max(height, 1));
    }

    private static void Hook()
    {
        Loop.On(Stage.Events, Pump);
        Loop.On(Stage.Present, Show, 100);
        Clipboard.Read = () => SDL_GetClipboardText() ?? "";
        Clipboard.Write = text => SDL_SetClipboardText(text);
    }

    /// <summary>Resets everything but the window itself, which stays open, because tests run many games in one window.</summary>
    [ResetsStatics(1)]
    private static void Reset()
    {
        IsClosing = isMinimised = false;
        HasFocus = true;
        Left = Minimised = Restored = null;
        HoldsOpen = null;
        if (handle is not null)
            Hook();
        else
            Pretend(1280, 720);
    }
}

/// <summary>Thrown when this machine cannot show a window. The message tells the player why, and what he can do about it.</summary>
public sealed class NoWindowException(string reason) : Exception(
    $"No window can be opened here: {reason}. The game needs a display and a driver with OpenGL 3.3.");
