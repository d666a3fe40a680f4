namespace Game;

/// <summary>Has no effect in the game. Authors mark cameras with it that look from under water.</summary>
[ForAuthors("Marks")]
public sealed class UnderwaterCamera : Component
{
    [State] public Camera? camera;
    [State] public Texture whiteTexture = Texture.White;

    protected override void OnCreated() => camera = Get<Camera>();
}
