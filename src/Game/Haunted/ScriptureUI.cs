/*
 * Puts a found scroll's title and text into two widgets and shows them with the paper until the
 * time runs out or the match reaches its ending.
 */
namespace Game;

/// <summary>Shows the text of the scroll that was just found.</summary>
public sealed class ScriptureUI : Component
{
    private const float SHOW_TIME = 20;

    public static ScriptureUI? instance;

    public Text? title, text;
    /// <summary>The paper behind title and text.</summary>
    public SceneObject? paper;
    private TimedAction textShowAction = new(SHOW_TIME);

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
    }

    public void Show(HalloweenScripture scripture)
    {
        title!.Value = GameManager.Localized(scripture.titleCn, scripture.title);
        text!.Value = GameManager.Localized(scripture.textCn, scripture.text);
        // A scroll found while another is still shown replaces its text and gets the full 20
        // seconds.
        textShowAction.Start();
    }

    protected override void OnFrame()
    {
        var isShown = !textShowAction.TrueDone() && GameManager.stage < MatchStage.Ending;
        title!.Enabled = text!.Enabled = isShown;
        paper!.SetActive(isShown);
    }
}
