namespace Game;

/// <summary>Marks a camera that looks from under water.</summary>
[ForAuthors("Marks")]
public sealed class UnderwaterCamera : Component
{
    [State] public Camera? camera;
    [State] public Texture whiteTexture = Texture.White;

    protected override void OnCreated() => camera = Get<Camera>();
}
