namespace Game;

/// <summary>Sets the name under which players find the map.</summary>
public sealed class LevelInfoUI : WindowBase
{
    public InputWithText? mapNameText;

    protected override void OnCreated() => Widgets.Fill(this);
    protected override void OnShow() => mapNameText!.SetText(MapEditor.instance!.mapDisplayName);

    protected override void OnHide()
    {
        var (editor, name) = (MapEditor.instance!, mapNameText!.GetText());
        if (editor.mapDisplayName == name)
            return;
        editor.mapDisplayName = name;
        editor.CountChange();
    }
}
