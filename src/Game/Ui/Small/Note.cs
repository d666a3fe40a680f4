namespace Game;

/// <summary>A short notice over whatever is on the screen. It disappears after a few seconds, even while the game is paused.</summary>
public sealed class Note : Component
{
    private static Note? instance;

    public Text? note;
    private float until;

    public static void Show(string chinese, string english, float seconds = 2) => Show(GameManager.Localized(chinese, english), seconds);

    public static void Show(string text, float seconds = 2)
    {
        if (!instance)
            instance = Content.Load<Template>("screens/ui/note")?.Make().Get<Note>();
        if (!instance)
            return;
        instance.note!.Value = text;
        instance.until = Clock.UnscaledTime + seconds;
        instance.Object.SetActive(true);
    }

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        Scenes.Keep(Object);
    }

    protected override void OnFrame()
    {
        if (Clock.UnscaledTime > until)
            Object.SetActive(false);
    }
}
