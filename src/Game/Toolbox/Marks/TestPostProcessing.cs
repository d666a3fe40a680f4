namespace Game;

/// <summary>Has no effect in the game. Authors name two cameras with it whose post-processing they want to compare.</summary>
[ForAuthors("Marks")]
public sealed class TestPostProcessing : Component
{
    public Camera? fpModelCamera, worldCamera;
}
