/*
 * Switches between this screen and the generation dialog, while the load dialog opens without
 * hiding this screen. OnStarted wires the buttons and hides the generation dialog; Generate and
 * GenerateCancelled then swap the two screens, and OnFrame handles Escape.
 */
namespace Game;

/// <summary>The map editor's first screen, where the player loads one of his maps or generates a new one.</summary>
public sealed class GenerateOrLoadUI : Component
{
    public GenerateMapUI? generateDialog;
    public LoadMapUI? loadDialog;
    public Button? buttonLoad, buttonGenerate, buttonExit;

    public void Show() => Object.SetActive(true);
    public void Hide() => Object.SetActive(false);

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnStarted()
    {
        loadDialog!.SetMode(SceneConstructor.Mode.Edit);
        buttonLoad!.Clicked += loadDialog.Show;
        buttonGenerate!.Clicked += Generate;
        buttonExit!.Clicked += GameManager.ReturnToMenu;
        generateDialog!.onCancel += GenerateCancelled;
        generateDialog.Hide();
    }

    protected override void OnFrame()
    {
        // CloseTopmost runs only when Escape is pressed, and a true result uses up the press.
        // Otherwise one press undoes one layer: the message first, then the load dialog, and only
        // then this screen.
        if (!Input.IsPressed(KeyCode.Escape) || OpenScreens.CloseTopmost())
            return;
        if (MessageUI.GetInstance().IsVisible())
            MessageUI.GetInstance().Hide();
        else if (loadDialog!.IsVisible())
            loadDialog.Hide();
        else
            GameManager.ReturnToMenu();
    }

    private void Generate()
    {
        loadDialog!.Hide();
        Hide();
        generateDialog!.Show();
    }

    private void GenerateCancelled()
    {
        generateDialog!.Hide();
        Show();
    }
}
