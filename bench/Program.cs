using System.Text.Json;
using Bench;

// Bench            measures everything
// Bench NAME …     only these
var measurements =
    from type in typeof(Measurement).Assembly.GetTypes()
    where type.IsSubclassOf(typeof(Measurement)) && !type.IsAbstract
    where args.Length == 0 || args.Contains(type.Name, StringComparer.OrdinalIgnoreCase)
    orderby type.Name
    select type;

foreach (var type in measurements)
{
    Statics.ResetAll();
    Log.Written += (level, text) =>
    {
        if (level >= LogLevel.Warning)
            Console.Error.WriteLine(text);
    };
    foreach (var (name, value, unit) in ((Measurement)Activator.CreateInstance(type)!).Measure())
        Console.WriteLine("BENCH " + JsonSerializer.Serialize(new { name, value = Math.Round(value, 3), unit }));
}
