namespace Game;

/// <summary>Shows a picture as a black outline, for something that nobody may know yet. All images of the same material follow.</summary>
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
