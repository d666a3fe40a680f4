namespace Game;

/// <summary>
/// The page on which the player generates a new map: he chooses its size and type of landscape, sees the result and opens it in the editor.
/// Generating takes several frames; if the player has already confirmed, the editor opens as soon as the map is ready.
/// </summary>
public sealed class GenerateMapUI : Component
{
    public enum Size { None, Small, Medium, Large }

    /// <summary>The parent of the generated terrain and of the lights that illuminate it.</summary>
    public SceneObject? generatorContainer;
    public BiomeContainer? biomeContainer;
    public SceneObject? busyIndicator, placeholder;
    public Toggle? toggleSmall, toggleMedium, toggleLarge;
    public Dropdown? dropdownBiomes;
    public Button? buttonGenerate, buttonOK, buttonCancel;
    public ProgressUI? progressWindow;

    public event Action? onCancel;

    private readonly OrderedDictionary<string, BiomeAsset> biomes = [];
    private BiomeAsset displayedAsset, selectedAsset;
    private Size displayedSize, selectedSize;
    private bool isBusy, showPlaceholder = true, generateTextureWhenDone, openEditorWhenDone;

    public void Show() => Object.SetActive(true);
    public void Hide() => Object.SetActive(false);
    public bool IsVisible() => Object.IsActive;

    public bool IsTerrainGenerated() => !isBusy && !showPlaceholder;
    public bool CanGenerateTexture() => !isBusy && !showPlaceholder;
    public bool CanOpenEditor() => CanGenerateTexture() && !generateTextureWhenDone;

    /// <summary>Length of each side of the map, in metres.</summary>
    public static int TerrainSize(Size size) => size switch { Size.Small => 512, Size.Medium => 1024, _ => 2048 };

    public void SelectBiome(string displayName) => selectedAsset = biomes[displayName];

    public void SetSize(bool on, Size size)
    {
        if (on)
            selectedSize = size;
    }

    /// <summary>Paints the ground by the rules of the chosen landscape.</summary>
    public void GenerateTexture()
    {
        var texturer = biomeContainer!.GetPileTexturer();
        if (texturer)
            texturer.ApplyTexture([biomeContainer.GetTerrain()]);
    }

    public void OpenEditor()
    {
        if (isBusy)
            return;
        if (showPlaceholder)
        {
            openEditorWhenDone = true;
            Generate();
        }
        else if (CanOpenEditor())
            Run(OpenEditorRoutine());
    }

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        busyIndicator!.SetActive(false);
        placeholder!.SetActive(true);
    }

    protected override void OnStarted()
    {
        foreach (var asset in AssetTable.GetAllBiomes().Where(asset => asset.biome!.allowNewMaps))
            biomes.Add(asset.biome!.GetDisplayName(), asset);
        dropdownBiomes!.ClearOptions();
        dropdownBiomes.AddOptions(biomes.Keys.Select(multiLangConst.GetValue));
        dropdownBiomes.Changed += index => SelectBiome(biomes.GetAt(index).Key);
        toggleSmall!.Changed += on => SetSize(on, Size.Small);
        toggleMedium!.Changed += on => SetSize(on, Size.Medium);
        toggleLarge!.Changed += on => SetSize(on, Size.Large);
        buttonGenerate!.Clicked += Generate;
        buttonOK!.Clicked += OpenEditor;
        buttonCancel!.Clicked += () => onCancel?.Invoke();
        SelectBiome(biomes.GetAt(0).Key);
        SetSize(true, Size.Small);
        (displayedAsset, displayedSize) = (BiomeAsset.empty, Size.None);
    }

    protected override void OnFrame()
    {
        var generator = biomeContainer!.GetGenerator();
        isBusy = progressWindow!.IsVisible();
        // After another choice the land is out of sight, so that nobody takes it for what he has chosen. It is there again when he chooses it.
        showPlaceholder = !generator || isBusy || (selectedAsset, selectedSize) != (displayedAsset, displayedSize);
        busyIndicator!.SetActive(isBusy);
        placeholder!.SetActive(showPlaceholder);
        if (generator)
            generatorContainer!.SetActive(!showPlaceholder);
        if (Input.IsPressed(KeyCode.Escape) && !isBusy && !OpenScreens.CloseTopmost())
            onCancel?.Invoke();
        if (showPlaceholder)
            return;
        if (generateTextureWhenDone)
        {
            generateTextureWhenDone = false;
            GenerateTexture();
        }
        if (openEditorWhenDone)
        {
            openEditorWhenDone = false;
            Run(OpenEditorRoutine());
        }
    }

    private void Generate()
    {
        (displayedAsset, displayedSize) = (selectedAsset, selectedSize);
        var size = TerrainSize(displayedSize);
        var wasActive = biomeContainer!.BeginUpdate();
        biomeContainer.Populate(displayedAsset, new(size, size, size, true));
        biomeContainer.EndUpdate(wasActive);
        var generator = biomeContainer.GetGenerator()!;
        generator.seed = Dice.Show.Range(int.MinValue, int.MaxValue);
        Log.Info($"Generating {displayedAsset.biome!.Name} of {size} m with seed {generator.seed}");
        generateTextureWhenDone = true;
        Run(GenerateRoutine(generator));
    }

    private IEnumerator<Wait> GenerateRoutine(TerrainGenerator generator)
    {
        progressWindow!.Show();
        progressWindow.SetTitle("GENERATING MAP");
        progressWindow.SetStatus("Crunching numbers...");
        progressWindow.SetProgress(0);
        foreach (var progress in generator.GenerateAsync())
        {
            if (generator.isApplyingResults)
                progressWindow.SetStatus("Finalizing...");
            progressWindow.SetProgress(progress);
            yield return Wait.Frame;
        }
        progressWindow.Hide();
    }

    private IEnumerator<Wait> OpenEditorRoutine()
    {
        Enabled = false;
        // The editor takes some frames to load. This window covers the page until then, so that a second click cannot load it again, without
        // the land.
        progressWindow!.Show();
        progressWindow.SetStatus("Finalizing...");
        biomeContainer!.PersistToNextScene();
        var load = SceneConstructor.ReplaceSceneAsync(loadEditor: true, new GeneratedSceneConstructor(biomeContainer, displayedAsset));
        yield return Wait.Until(() => load is null || load.IsDone);
    }
}
