namespace Game;

/// <summary>
/// Turns the image on the same object into a black silhouette, for something that players should not know yet. All images with the same material
/// change, too.
/// </summary>
public sealed class ChangePic : Component
{
    protected override void OnStarted()
    {
        if (Get<Image>() is not { IsAlive: true } image)
            return;
        var material = image.Material ??= new Material();
        Log.Trace($"shader first{material.Shader}");
        material.Color = Color.Black;
    }
}
