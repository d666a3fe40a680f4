/*
 * Multiplies the look of soldiers by one shared tint: switching the goggles on or off stores it
 * and repaints the registered soldiers, living body and ragdoll alike.
 */
namespace Game;

/// <summary>Makes warm bodies shine for whoever looks through night-vision goggles.</summary>
public sealed partial class ActorManager
{
    private const float NIGHT_GLOW = 3.5f;

    private Color glow = Color.White;

    public static void EnableNightVisionGlow() => SetGlow(NIGHT_GLOW);
    public static void DisableNightVisionGlow() => SetGlow(1);

    private static void SetGlow(float strength)
    {
        if (!instance)
            return;
        // Stored before the loop, because LetShine reads this field.
        instance.glow = new Color(strength, strength, strength);
        foreach (var actor in instance.actors)
            instance.LetShine(actor);
    }

    private void LetShine(Actor actor) => actor.skinnedRenderer.Tint = actor.skinnedRendererRagdoll.Tint = glow;
}
