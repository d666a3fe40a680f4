namespace Game;

/// <summary>Reads and changes the text on buttons and toggles, and shows pictures.</summary>
public static class UIExtensions
{
    public static void SetText(this Control self, string text) => self.Object.SetObjectText(text);
    public static string GetText(this Control self) => self.Object.GetObjectText();

    public static void SetObjectText(this SceneObject self, string text)
    {
        var label = LabelOf(self);
        if (label)
            label.Value = text;
    }

    public static string GetObjectText(this SceneObject self) => LabelOf(self) is { IsAlive: true } label ? label.Value : "";

    /// <summary>Shows a picture, or a dark area if there is none.</summary>
    public static void ShowPicture(this RawImage self, Texture? picture) => (self.Texture, self.Color) = (picture, picture is null ? Styles.Color("ink") : Color.White);

    /// <summary>The label of a widget: the text of its child called "Text", if there is one.</summary>
    private static Text? LabelOf(SceneObject widget)
    {
        var own = widget.Transform.Children.FirstOrDefault(child => child.Name == "Text");
        return (own ? own.Object : widget).GetInChildren<Text>(includeInactive: true);
    }
}
