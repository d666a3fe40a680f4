namespace Game;

/// <summary>Gives the mouse to the view as soon as the scene starts.</summary>
public sealed class HideMouseAtStart : Component
{
    protected override void OnStarted() => Input.IsCursorLocked = true;
}
