using System.Text.Json;

namespace Game;

/// <summary>The tile of a custom map. Picture and figures that lie beside the map's file are read when the tile comes into view.</summary>
public sealed class CustomMapEntry : Component
{
    /// <summary>The most soldiers that a map may suggest: no more than a player can ask for himself.</summary>
    private const int MOST_BOTS = 999;

    public Image? image;
    public Button? selectButton;
    [State] public InstantActionMaps.MapEntry entry = new();
    [State] public ModInformation mod = new();

    private RectTransform rectTransform = null!;
    private bool queuedLoadImageAndData, hasLoadedImageAndData;

    /// <summary>Settings that a map's author suggests, read from a file beside the map.</summary>
    public sealed record MapMetaData(int suggestedBots = 50);

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        rectTransform = RectTransform.Of(Object);
        selectButton!.Clicked += Select;
    }

    protected override void OnFrame()
    {
        if (queuedLoadImageAndData || !IsInView())
            return;
        queuedLoadImageAndData = true;
        CustomMapsBrowser.QueueLoadData(this);
    }

    public void SetTitle(string title) => GetInChildren<Text>()!.Value = Name = title;

    public void Select()
    {
        if (FolderModContent.IsLevel(new(entry.sceneName)))
        {
            Note.Show("这里不能玩 .tvl 关卡，只能玩 .tvmp 地图。", "Levels in .tvl files cannot be played here, only .tvmp maps.", 5);
            return;
        }
        if (!hasLoadedImageAndData)
            LoadImageAndData();
        InstantActionMaps.SelectedCustomMapEntry(entry);
        MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_INSTANT_ACTION);
    }

    private bool IsInView() => rectTransform.WorldRect is var place && place.X > -place.Width && place.X < Window.Width;

    public void LoadImageAndData()
    {
        if (hasLoadedImageAndData)
            return;
        hasLoadedImageAndData = entry.hasLoadedMetaData = true;
        try
        {
            if ((MapIcon.Load(entry.sceneName) ?? (mod.content!.HasIconImage() ? mod.iconTexture : null)) is { } picture)
                image!.Sprite = new Sprite(picture);
            if (entry.sceneName + ".json" is var data && File.Exists(data))
                entry.suggestedBots = Math.Clamp(JsonSerializer.Deserialize<MapMetaData>(File.ReadAllText(data))?.suggestedBots ?? entry.suggestedBots, 1, MOST_BOTS);
        }
        catch (Exception failure)
        {
            Log.Warning($"What lies beside {entry.sceneName}: {failure.Message}");
        }
        entry.image = image!.Sprite;
    }
}
