namespace Game;

/// <summary>Shows the name and the model of the class of soldiers that the player has chosen.</summary>
public sealed class ShowName : Component
{
    private static readonly (string Chinese, string English)[] names = [("陸戰隊", "Marine Corps"), ("突擊隊", "Storm Troops"), ("特種部隊", "Special Forces")];

    /// <summary>The models of the three classes. AI4 to AI6 always stay hidden.</summary>
    public SceneObject? AI1, AI2, AI3, AI4, AI5, AI6;
    private (int Soldier, string Language) shown;

    protected override void OnFrame()
    {
        var now = (Soldier: Preferences.Get("ChoseOne", 0), GameManager.gameLanguage);
        if (now == shown || now.Soldier < 1 || now.Soldier > names.Length)
            return;
        shown = now;
        var (chinese, english) = names[now.Soldier - 1];
        Get<Text>()!.Value = GameManager.Localized(chinese, english);
        var models = (ReadOnlySpan<SceneObject?>)[AI1, AI2, AI3, AI4, AI5, AI6];
        for (var i = 0; i < models.Length; i++)
            models[i].Switch(i == now.Soldier - 1);
    }
}
