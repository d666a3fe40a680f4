namespace Game;

/// <summary>Makes a picture slide in from the right on request, and then bob up and down.</summary>
public sealed class MoveLeft1 : Component
{
    private const float PATIENCE = 0.25f, SLIDE = 0.5f;

    /// <summary>Seconds that the picture takes from its lowest place to its highest.</summary>
    public float Time = 1;
    /// <summary>How far the picture slides, and how high it bobs.</summary>
    public int Left = 400, High = 18;
    private RectTransform picture = null!;
    private Vector2 _postion;
    private Tween? slide, Tomove;

    protected override void OnCreated()
    {
        picture = RectTransform.Of(Object);
        _postion = picture.AnchoredPosition;
    }

    /// <summary>Makes the picture slide in a moment later, when the panel around it is open.</summary>
    public void Show()
    {
        Rest();
        picture.AnchoredPosition = _postion + new Vector2(Left, 0);
        Schedule(nameof(SHow), SHow, PATIENCE);
    }

    public void SHow()
    {
        Rest();
        slide = Tween.Run(this, SLIDE, t => picture.AnchoredPosition = picture.AnchoredPosition with { X = _postion.X + Left * (1 - t) }).With(Ease.Out);
        Tomove = Tween.Run(this, Time, t => picture.AnchoredPosition = picture.AnchoredPosition with { Y = _postion.Y + High * t }).Looping(TweenLoop.YoYo);
    }

    protected override void OnDisabled()
    {
        Rest();
        picture.AnchoredPosition = _postion;
    }

    private void Rest()
    {
        Cancel(nameof(SHow));
        slide?.Stop();
        Tomove?.Stop();
    }
}
