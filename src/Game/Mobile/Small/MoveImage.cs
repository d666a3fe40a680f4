namespace Game;

/// <summary>Moves its picture up and down for as long as it is shown, to draw the player's eye.</summary>
public sealed class MoveImage : Component
{
    public float Time = 2;
    public int High = 18;
    private Vector2 _postion;
    private Tween? move;

    protected override void OnEnabled()
    {
        var image = RectTransform.Of(Object);
        _postion = image.AnchoredPosition;
        move = Tween.Run(this, Time, t => image.AnchoredPosition = _postion + new Vector2(0, High * t)).Looping(TweenLoop.YoYo);
    }

    protected override void OnDisabled()
    {
        move!.Stop();
        RectTransform.Of(Object).AnchoredPosition = _postion;
    }
}
