using System.Reflection;

namespace Bench;

/// <summary>Runs all benchmarks, or those whose names are given, and prints a line for each figure.</summary>
public static class Program
{
    public static void Main(string[] names)
    {
        if (names is [MenuStart.Child])
        {
            MenuStart.Play();
            return;
        }
        foreach (var type in Assembly.GetExecutingAssembly().GetTypes().Where(t => t.IsSubclassOf(typeof(Benchmark))).OrderBy(t => t.Name))
        {
            if (names.Length > 0 && !names.Contains(type.Name, StringComparer.OrdinalIgnoreCase))
                continue;
            Statics.ResetAll();
            ((Benchmark)Activator.CreateInstance(type)!).Run();
        }
    }
}
