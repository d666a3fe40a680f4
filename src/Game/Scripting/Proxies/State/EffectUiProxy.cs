/*
 * Passes fade calls from scripts unchanged to the static EffectUi. No instance or caller is passed
 * along, so scripts do not get separate fades of their own.
 */
namespace Game;

/// <summary>Darkens the whole screen, or closes the player's eyes.</summary>
[Proxy("EffectUi")]
public static class EffectUiProxy
{
    public static void FadeOut(EffectUi.FadeType type, float duration, Color color) => EffectUi.FadeOut(type, duration, color);
    public static void FadeIn(EffectUi.FadeType type, float duration, Color color) => EffectUi.FadeIn(type, duration, color);
    public static void Clear() => EffectUi.Clear();
    public static void ChangeFadeColor(Color color, float changeTime) => EffectUi.ChangeFadeColor(color, changeTime);
}
