namespace Game;

/// <summary>Turns a picture clockwise for ever, half a round in five seconds.</summary>
public sealed class RotateImage : Component
{
    protected override void OnStarted() => Tween.Rotate(this, new Vector3(0, 0, -180), 5).With(Ease.Linear).Looping(TweenLoop.Incremental);
}
