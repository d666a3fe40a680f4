using Director;
using Game;
using SDL;

// Plays the real game from a script, see Settings.Usage; demos/ has scripts. The exit code is 1 when a line failed or an exception was logged.
return GameThread.Run(Play);

int Play()
{
    try
    {
        var settings = Settings.Read(args);
        Log.Written += (level, text) =>
        {
            if (level >= LogLevel.Warning)
                Console.Error.WriteLine($"{level}: {text}");
        };
        State.CountErrors();
        if (settings.Home is { } home)
            UserFiles.Open(home);
        LogFile.Open(UserFiles.PathOf("logs"));
        Dice.Seed(settings.Seed);
        Interpreter.InstructionLimit = 10_000_000;      // a runaway script ends at the same place on any machine
        Clock.IsRepeatable = true;
        Clock.WallClock = () => new DateTime(2030, 6, 1, 12, 0, 0).AddSeconds(Clock.UnscaledTime);
        Content.AddGameFolders();
        Content.AddFolder(Path.GetDirectoryName(Path.GetFullPath(settings.Script))!);       // a script may bring scenes that only it needs
        if (settings.See == See.None)
            Window.Pretend(settings.Width, settings.Height);
        else
            OpenWindow(settings);

        Session.Begin(settings);
        Script.Play(settings.Script);
        Window.Close();
        LogFile.Close();
        return Log.FailureCount > 0 ? 1 : 0;
    }
    catch (Exception failure)
    {
        Console.Error.WriteLine(failure is ScriptException or NoWindowException ? failure.Message : failure);
        return 1;
    }
}

static void OpenWindow(Settings settings)
{
    if (settings.See == See.Offscreen)
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
    Window.Open("Tolvanor", settings.Width, settings.Height);
    Window.VSync = false;
    // Whoever looks on may turn to other windows; only the script says whether its player does.
    SDL3.SDL_SetEventEnabled((uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED, false);
    SDL3.SDL_SetEventEnabled((uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST, false);
    if (settings.See == See.Window)
        AudioOutput.Open();
}
