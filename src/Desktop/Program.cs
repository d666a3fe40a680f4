/*
 * Runs the game, or one of its command line tools, and returns the exit code. Help is answered
 * before any folder is opened; otherwise the user folder and log are opened first, and Play does
 * the rest through GameThread.Run. Signals don't stop Play directly: their handler asks the window
 * to close, which ends the frame loop, and Play then saves and cleans up.
 */
using System.Runtime.InteropServices;
using Desktop;
using Game;

if (args is ["--help" or "-h" or "/?", ..])
{
    CallersConsole.Open();
    Console.WriteLine("""
        Tolvanor, a battle sandbox for one player

          --home DIR …              keeps settings and saves there
          "-map Sence_00"           starts a battle there, with the usual settings
          "-editmap NAME-OR-FILE"   opens a map in the map editor
          "-testcontentmod FILE"    a match with nothing but this mod and you
          "-testscene FILE"         opens the scene of a mod, without the menu
          -nocontentmods            leaves all mods out
          --pack FOLDER [INTO]      packs a mod
          --reference FILE.md       writes the pages for authors of scripts and templates
        """);
    return 0;
}
// "--home" counts only as the first argument. This must precede the log, whose path comes from
// UserFiles.
UserFiles.Open(args is ["--home", var home, ..] ? home : UserFiles.UsualFolder("Tolvanor"));
LogFile.Open(UserFiles.PathOf("logs"));
var ended = new ManualResetEventSlim();
// A signal ends the game only after the frame that is under way.
using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndByItself);
using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndByItself);
using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndByItself);
return GameThread.Run(Play);

int Play()
{
    try
    {
        // Each start of the game throws other dice.
        Dice.Seed(Environment.TickCount);
        Content.AddGameFolders();
        // The option may stand anywhere: for "--home DIR --pack MOD" pack is 2, and Run gets only
        // "MOD".
        if (Array.IndexOf(args, "--pack") is var pack and >= 0)
            return Packing.Run(args[(pack + 1)..]);
        if (args is [.., "--reference", var page])
        {
            ScriptReference.Save(page);
            return 0;
        }
        Startup.ReadAhead();
        Window.Open("Tolvanor", 1280, 720);
        Options.RestoreWindow();
        AudioOutput.Open();
        Startup.Launch(args);
        _ = Startup.CompileAhead();
        while (!Window.IsClosing)
            Loop.Frame(FramePace.Next());
        Loop.Frame(FramePace.Next());       // a signal may come late in a frame, and there is still a campaign to be saved
        Preferences.Save();
        AudioOutput.Close();
        Window.Close();
        return 0;
    }
    catch (Exception reason)
    {
        LastWords.Say(reason, LogFile.File);
        LogFile.Die(reason);
        return 1;
    }
    finally
    {
        MapSaving.Finish();
        LogFile.Close();
        // Set last, because on Windows the waiting signal handler then returns and the process may
        // end before anything further is written.
        ended.Set();
    }
}

void EndByItself(PosixSignalContext signal)
{
    // Without this the runtime's default handling would end the process before Play could save.
    signal.Cancel = true;
    Window.CloseUnasked();
    // Windows ends the program when this returns, or after five seconds.
    if (OperatingSystem.IsWindows())
        ended.Wait(4900);
}
