using System.Runtime.InteropServices;
using Desktop;
using Game;

// Tolvanor [--home DIR] ["-map SCENE"] …     DIR holds settings and saves instead of the system's usual place
// Tolvanor --pack FOLDER [INTO]              packs a mod
// Tolvanor --reference FILE.md               writes the page about scripts
UserFiles.Open(args is ["--home", var home, ..] ? home : UserFiles.UsualFolder("Tolvanor"));
LogFile.Open(UserFiles.PathOf("logs"));
// Not at once, but after the frame that is under way.
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndByItself);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndByItself);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndByItself);
try
{
    // No evening is like the one before.
    Dice.Seed(Environment.TickCount);
    Content.AddGameFolders();
    if (Array.IndexOf(args, "--pack") is var pack and >= 0)
        return Packing.Run(args[(pack + 1)..]);
    if (args is [.., "--reference", var page])
    {
        SafeFile.Write(page, ScriptReference.Write());
        return 0;
    }
    Startup.ReadAhead();
    Window.Open("Tolvanor", 1280, 720);
    Options.RestoreWindow();
    Window.Left += IngameMenuUi.ShowWhenLeft;
    AudioOutput.Open();
    Startup.Launch(args);
    _ = Startup.CompileAhead();
    while (!Window.IsClosing)
        Loop.Frame(FramePace.Next());
    Preferences.Save();
    AudioOutput.Close();
    Window.Close();
    LogFile.Close();
    return 0;
}
catch (Exception reason)
{
    LastWords.Say(reason, LogFile.File);
    LogFile.Die(reason);
    return 1;
}

static void EndByItself(PosixSignalContext signal)
{
    signal.Cancel = true;
    Window.CloseUnasked();
}
