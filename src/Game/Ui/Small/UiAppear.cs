namespace Game;

/// <summary>Makes a widget shrink quickly to its normal size each time it is switched on.</summary>
public sealed class UiAppear : Component
{
    public float startScale = 1.5f, seconds = 0.22f;

    protected override void OnEnabled()
    {
        Transform.LocalScale = new Vector3(startScale, startScale, 1);
        Tween.Scale(this, Vector3.One, seconds).With(Ease.Out);
    }
}
