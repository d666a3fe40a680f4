/*
 * Runs one small job in a process of its own, picked by the first argument, with a folder as the
 * second; other arguments end it quietly. Start launches this same assembly again through dotnet.
 */
using System.Diagnostics;

namespace Engine.Tests;

/// <summary>Parts of tests that need a process of their own, because they are about its end.</summary>
public static class Program
{
    public static void Main(string[] arguments)
    {
        switch (arguments)
        {
            case ["save-for-ever", var folder]:
                KilledWhileSaving.SaveForEver(folder);
                break;
            case ["die", var folder]:
                LogFile.Open(folder);
                throw new InvalidOperationException("the bridge is out");
            case ["wait", var folder]:
                LogFile.Open(folder);
                // The empty line tells a reader of the output that the log is open.
                Console.WriteLine();
                Thread.Sleep(Timeout.Infinite);
                break;
            case ["vanish", var folder]:
                LogFile.Open(folder);
                Process.GetCurrentProcess().Kill();
                break;
        }
    }

    /// <summary>
    /// Both outputs are redirected, so the caller has to read them.
    /// </summary>
    public static Process Start(params string[] arguments) => Process.Start(
        new ProcessStartInfo("dotnet", ["exec", typeof(Program).Assembly.Location, .. arguments]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
}
