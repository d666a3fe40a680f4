using System.Runtime.InteropServices;
using Desktop;
using Game;

// Tolvanor [--home DIR] ["-map SCENE"] …     DIR holds settings and saves instead of the system's usual place
UserFiles.Open(args is ["--home", var home, ..] ? home : UserFiles.UsualFolder("Tolvanor"));
LogFile.Open(UserFiles.PathOf("logs"));
try
{
    Content.AddGameFolders();
    Startup.ReadAhead();
    Window.Open("Tolvanor", 1280, 720);
    Options.RestoreWindow();
    Window.Left += IngameMenuUi.ShowWhenLeft;
    AudioOutput.Open();
    Startup.Launch(args);
    using var asked = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal =>
    {
        signal.Cancel = true;       // the game ends by itself, after this frame
        Window.AskToClose();
    });
    while (!Window.IsClosing)
        Loop.Frame(FramePace.Next());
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
