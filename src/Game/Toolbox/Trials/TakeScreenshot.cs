namespace Game;

/// <summary>Saves a screenshot when L is pressed.</summary>
[ForAuthors("Trials")]
public sealed class TakeScreenshot : Component
{
    protected override void OnFrame()
    {
        if (Input.IsPressed(KeyCode.L))
            Screenshot.Save();
    }
}
