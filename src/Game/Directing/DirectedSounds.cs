namespace Game;

/// <summary>Lets a Director script print which sounds are played.</summary>
internal static class DirectedSounds
{
    /// <summary>
    /// "hear swim": prints a line for each sound from now on whose name contains this word. Without a word, it does so for all sounds.
    /// </summary>
    [Directed("hear")]
    private static void Hear(string part = "") => AudioOutput.Began += (source, clip) =>
    {
        if (clip.Name.Contains(part, StringComparison.Ordinal))
            Log.Info($"{Clock.Time,7:0.00} s  {clip.Name} at pitch {source.Pitch:0.00} from {source.Object.Name}, {Vector3.Distance(GameManager.GetPlayerCameraPosition(), source.Transform.Position):0} m away");
    };
}
