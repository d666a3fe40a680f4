namespace Game;

/// <summary>Slides its panel in from one side each time it is switched on.</summary>
public abstract class SlideIn : Component
{
    public float Time = 1;
    private Vector2 _postion;
    private Tween? move;

    /// <summary>How far to the right of its place the panel begins; to the left when negative.</summary>
    protected abstract float From { get; }

    protected override void OnEnabled()
    {
        var panel = RectTransform.Of(Object);
        _postion = panel.AnchoredPosition;
        panel.AnchoredPosition += new Vector2(From, 0);
        move = Tween.Run(this, Time, t => panel.AnchoredPosition = _postion + new Vector2(From * (1 - t), 0)).With(Ease.Out);
    }

    protected override void OnDisabled()
    {
        move!.Stop();
        RectTransform.Of(Object).AnchoredPosition = _postion;
    }
}
