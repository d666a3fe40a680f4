/*
 * Runs the makers found in this assembly, which write into made/. It climbs from the program's own
 * folder to the repository's root, creates the makers by reflection and runs them round by round,
 * those of one round in parallel. A stamp file per maker keeps the fingerprint of its sources;
 * without arguments, a maker whose stamp equals its present fingerprint is skipped. When Make
 * throws, the error is printed and counted, the other makers go on, and the exit code is 1.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using Forge;

// Forge            makes what is missing or older than its code, into made/
// Forge NAME …     makes these makers' files again, whatever their age
var repository = AppContext.BaseDirectory;
while (!File.Exists(Path.Combine(repository, "Tolvanor.slnx")))
    repository = Path.GetDirectoryName(repository) ?? throw new InvalidOperationException("Forge runs inside the repository only");
var folder = Path.Combine(repository, "made");
var stamps = Directory.CreateDirectory(Path.Combine(folder, ".stamps")).FullName;

var makers =
    from type in typeof(Maker).Assembly.GetTypes()
    where type.IsSubclassOf(typeof(Maker)) && !type.IsAbstract
    orderby type.Name
    select (Maker)Activator.CreateInstance(type)!;

var failed = 0;
Maker.MakesAll = args.Length > 0;
foreach (var round in makers.GroupBy(maker => maker.Round).OrderBy(group => group.Key))
    Parallel.ForEach(round, maker =>
    {
        var name = maker.GetType().Name;
        var stamp = Path.Combine(stamps, name);
        var age = Age(maker);
        if (args.Length > 0 ? !args.Contains(name) : File.Exists(stamp) && File.ReadAllText(stamp) == age)
            return;
        var watch = Stopwatch.StartNew();
        try
        {
            maker.Make(folder);
            // Comes after Make, so that a failure records no new fingerprint.
            File.WriteAllText(stamp, age);
            Console.WriteLine($"{name}: {watch.Elapsed.TotalSeconds:F1} s");
        }
        catch (Exception failure)
        {
            Interlocked.Increment(ref failed);
            Console.Error.WriteLine($"{name}: {failure}");
        }
    });
return failed > 0 ? 1 : 0;

// A fingerprint of the sources that a maker's files come from.
string Age(Maker maker)
{
    // The last part of the namespace names the maker's folder: Forge.Range gives
    // tools/Forge/Range.
    var room = maker.GetType().Namespace!.Split('.')[^1];
    var places = maker.AlsoReads.Append("tools/Forge/" + room).Append("tools/Forge/Maker.cs");
    using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
    // Folders are read in ordinal order, for the hash depends on the order of the bytes.
    foreach (var place in places.Select(place => Path.Combine(repository, place)))
        foreach (var file in Directory.Exists(place) ? [.. Directory.GetFiles(place, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)] : new[] { place })
            hash.AppendData(File.ReadAllBytes(file));
    return Convert.ToHexString(hash.GetHashAndReset());
}
