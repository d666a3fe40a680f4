namespace Game;

/// <summary>Lets a script read what is heard.</summary>
internal static class DirectedSounds
{
    /// <summary>From now on a line for each sound whose name has this part, or for all: "hear swim".</summary>
    [Directed("hear")]
    private static void Hear(string part = "") => AudioOutput.Began += (source, clip) =>
    {
        if (clip.Name.Contains(part, StringComparison.Ordinal))
            Log.Info($"{Clock.Time,7:0.00} s  {clip.Name} at pitch {source.Pitch:0.00} from {source.Object.Name}, {Vector3.Distance(GameManager.GetPlayerCameraPosition(), source.Transform.Position):0} m away");
    };
}
