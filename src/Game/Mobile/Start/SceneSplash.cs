namespace Game;

/// <summary>Passes on to the title screen as soon as the first pictures were shown.</summary>
public sealed class SceneSplash : Component
{
    protected override void OnStarted() => Run(GoOn());

    private static IEnumerator<Wait> GoOn()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        Scenes.LoadInSteps("GameLogin");
    }
}
