using System.Diagnostics;

namespace Game.Tests;

/// <summary>One play of a script by the Director, in a process of its own.</summary>
public sealed record DemoRun(int ExitCode, string Output, string Errors)
{
    private static readonly SemaphoreSlim places = new(Math.Max(1, Environment.ProcessorCount * 3 / 4));

    /// <summary>The folder with the scripts; they are played from the one above it.</summary>
    public static string Folder { get; } = FindFolder();

    /// <summary>What happened and where things were, without the figures that differ from run to run.</summary>
    public string[] Story => [.. Output.Split('\n').Where(line => line.StartsWith("EVENT", StringComparison.Ordinal) || line.StartsWith("OBJECT", StringComparison.Ordinal))];

    /// <summary>Waits for a free place first: as many run side by side as the machine bears.</summary>
    public static Task<DemoRun> Start(string script, CancellationToken end, params string[] options) => Start(script, "", end, options);

    /// <summary>With what somebody types meanwhile.</summary>
    public static async Task<DemoRun> Start(string script, string typed, CancellationToken end, params string[] options)
    {
        await places.WaitAsync(end);
        try
        {
            var director = Path.Combine(AppContext.BaseDirectory, "Director.dll");
            using var process = Process.Start(new ProcessStartInfo("dotnet", ["exec", director, script, .. options])
            {
                WorkingDirectory = Path.GetDirectoryName(Folder),
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                // Side by side each wants few cores: threads that wait for a core would keep the others waiting.
                Environment = { ["DOTNET_PROCESSOR_COUNT"] = "2" },
            })!;
            await using var _ = end.Register(() => process.Kill());
            var output = process.StandardOutput.ReadToEndAsync(CancellationToken.None);
            var errors = process.StandardError.ReadToEndAsync(CancellationToken.None);
            await process.StandardInput.WriteAsync(typed);
            process.StandardInput.Close();
            await process.WaitForExitAsync(CancellationToken.None);
            return new DemoRun(process.ExitCode, await output, await errors);
        }
        finally
        {
            places.Release();
        }
    }

    private static string FindFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "demos")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("demos");
        return Path.Combine(folder, "demos");
    }
}
