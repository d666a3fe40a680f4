namespace Game;

/// <summary>For test scenes: L saves the picture.</summary>
public sealed class TakeScreenshot : Component
{
    protected override void OnFrame()
    {
        if (Input.IsPressed(KeyCode.L))
            Screenshot.Save("screenshot.png");
    }
}
