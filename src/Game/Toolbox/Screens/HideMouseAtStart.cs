namespace Game;

/// <summary>Hides the pointer and lets the mouse turn the view as soon as a scene starts.</summary>
[ForAuthors("Screens")]
public sealed class HideMouseAtStart : Component
{
    protected override void OnStarted() => Input.IsCursorLocked = true;
}
