namespace Game;

/// <summary>The frame around a window: its title, and the button that closes it.</summary>
public sealed class WindowFrame : Component
{
    public Text? titleText;
    /// <summary>
    /// The button that closes the window. Windows without one close only when they got an answer, or when what they show is finished.
    /// </summary>
    public Button? closeButton;
    public RectTransform? containerRect;
    private WindowBase? content;

    public void SetContent(WindowBase content)
    {
        Utils.DestroyChildren(containerRect!.Object);
        content.Transform.SetParent(containerRect.Transform, keepPlace: false);
        RectTransform.Of(content.Object).AnchoredPosition = Vector2.Zero;
        content.Object.SetActive(true);
        this.content = content;
        Name = content.Name;
        SetTitle(content.initialTitle);
    }

    public void SetTitle(string title)
    {
        if (titleText)
            titleText.Value = multiLangConst.GetValue(title);
    }

    protected override void OnCreated()
    {
        if (closeButton)
            closeButton.Clicked += () => content!.Hide();
    }
}
