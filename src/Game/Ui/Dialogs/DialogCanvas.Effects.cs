namespace Game;

/// <summary>The flash, the shake and the fades that can accompany a line of a conversation.</summary>
public sealed partial class DialogCanvas
{
    public const float FLASH_SHAKE_FREQUENCY_X = 150, FLASH_SHAKE_FREQUENCY_Y = 130, FLASH_SHAKE_MAGNITUDE = 8, FLASH_TIME = 0.4f, FADE_TIME = 2;

    /// <summary>The parent of the panel, which a flash shakes.</summary>
    public RectTransform? dialogParent;
    /// <summary>The image that covers the screen in the colour of a flash or fade.</summary>
    public Image? effectImage;
    private TimedAction effectAction = new(FADE_TIME);
    private Conversation.DialogLine.Effect activeEffect;
    private bool effectDoneLastFrame = true;

    private void PrepareEffects()
    {
        effectImage!.Enabled = true;
        effectImage.Color = Color.Black with { A = 0 };
    }

    private void StartEffect(Conversation.DialogLine.Effect effect)
    {
        if (effect == Conversation.DialogLine.Effect.None)
            return;
        activeEffect = effect;
        effectAction.StartLifetime(effect == Conversation.DialogLine.Effect.Flash ? FLASH_TIME : FADE_TIME);
    }

    /// <summary>Shows the running effect, and once more after its end, so that nothing stays half faded.</summary>
    private void ShowEffect()
    {
        if (effectDoneLastFrame)
        {
            dialogParent!.AnchoredPosition = Vector2.Zero;
        }
        else
        {
            var share = effectAction.Ratio();
            if (activeEffect == Conversation.DialogLine.Effect.Flash)
            {
                var strength = FLASH_SHAKE_MAGNITUDE * Math.Clamp(2 - 2 * share, 0, 1);
                dialogParent!.AnchoredPosition = strength * new Vector2(MathF.Sin(Clock.Time * FLASH_SHAKE_FREQUENCY_X), MathF.Sin(Clock.Time * FLASH_SHAKE_FREQUENCY_Y));
            }
            effectImage!.Color = activeEffect switch
            {
                Conversation.DialogLine.Effect.Flash => Color.White with { A = 1 - share },
                Conversation.DialogLine.Effect.FadeIn => Color.Black with { A = 1 - share },
                _ => Color.Black with { A = share },
            };
        }
        effectDoneLastFrame = effectAction.TrueDone();
    }
}
