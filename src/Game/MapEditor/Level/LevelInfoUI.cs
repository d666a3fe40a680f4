namespace Game;

/// <summary>Sets the name that stands inside the map's file. Lists show the name of the file itself.</summary>
public sealed class LevelInfoUI : WindowBase
{
    public InputWithText? mapNameText;

    protected override void OnCreated() => Widgets.Fill(this);
    protected override void OnInitialize() => mapNameText!.onEndEdit += Rename;
    protected override void OnShow() => mapNameText!.SetText(MapEditor.instance!.mapDisplayName);

    private static void Rename(string name)
    {
        var editor = MapEditor.instance!;
        if (editor.mapDisplayName == name)
            return;
        editor.mapDisplayName = name;
        editor.CountChange();
    }
}
