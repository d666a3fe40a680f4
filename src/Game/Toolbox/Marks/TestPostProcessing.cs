namespace Game;

/// <summary>Notes two cameras whose pictures are to be compared.</summary>
[ForAuthors("Marks")]
public sealed class TestPostProcessing : Component
{
    public Camera? fpModelCamera, worldCamera;
}
