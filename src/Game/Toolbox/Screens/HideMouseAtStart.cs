namespace Game;

/// <summary>Hides the mouse pointer when a scene starts, so that the mouse turns the view.</summary>
[ForAuthors("Screens")]
public sealed class HideMouseAtStart : Component
{
    protected override void OnStarted() => Input.IsCursorLocked = true;
}
