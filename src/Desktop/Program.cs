using System.Runtime.InteropServices;
using Desktop;
using Game;

if (args is ["--help" or "-h" or "/?", ..])
{
    Console.WriteLine("""
        Tolvanor, a battle sandbox for one player

          ./play                           starts the game
          ./play --home DIR …              settings and saves lie there, not in the system's usual place
          ./play "-map Sence_00"           starts a battle there at once, with the usual settings
          ./play "-editmap NAME-OR-FILE"   opens a map in the map editor
          ./play "-testcontentmod FILE"    a match with nothing but this mod and you
          ./play -nocontentmods            leaves all mods out
          ./play --pack FOLDER [INTO]      packs a mod
          ./play --reference FILE.md       writes the page that authors of scripts look things up in
        """);
    return 0;
}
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
