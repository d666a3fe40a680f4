using System.Diagnostics;

namespace Game;

/// <summary>Opens web pages outside the game. Opening anything else could start a program, so only full https addresses are accepted.</summary>
public static class Browser
{
    private static readonly Action<string> system = address => Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();

    /// <summary>Called with the address of each page to open. Tests put their own method in its place.</summary>
    public static Action<string> Show { get; set; } = system;

    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps)
        {
            Log.Warning($"\"{address}\" is not a page that can be opened");
            return;
        }
        try
        {
            Show(uri.AbsoluteUri);
        }
        catch (Exception failure)
        {
            Log.Warning($"No browser opened {uri.AbsoluteUri}: {failure.Message}");
        }
    }

    [ResetsStatics]
    private static void Reset() => Show = system;
}
