namespace Game;

/// <summary>Radio messages to the player, with the speaker's face beside the words.</summary>
[Proxy("IngameDialog")]
public static class WIngameDialogProxy
{
    /// <summary>Shows a text beside a soldier's face. overrideName is the name above it, if it is not his own.</summary>
    public static void PrintActorText(string actorPose, string? text, string? overrideName = null) =>
        IngameDialog.PrintActorText(actorPose, text ?? throw new ArgumentException("there is no text to say"), overrideName ?? "");
    public static void Hide() => IngameDialog.Hide();
    public static void HideAfter(float duration) => IngameDialog.HideAfter(duration);
    public static void HideInstant() => IngameDialog.HideInstant();
}
