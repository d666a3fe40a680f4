namespace Game;

/// <summary>An author's note: this camera looks from under water.</summary>
[ForAuthors("Marks")]
public sealed class UnderwaterCamera : Component
{
    [State] public Camera? camera;
    [State] public Texture whiteTexture = Texture.White;

    protected override void OnCreated() => camera = Get<Camera>();
}
