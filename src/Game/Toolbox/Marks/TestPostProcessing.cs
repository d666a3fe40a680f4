namespace Game;

/// <summary>Stores two cameras whose post-processing is to be compared.</summary>
[ForAuthors("Marks")]
public sealed class TestPostProcessing : Component
{
    public Camera? fpModelCamera, worldCamera;
}
