namespace Game;

/// <summary>The page from which matches are started. It shows the player's name and rank, and a row of maps to choose from.</summary>
public sealed partial class MainMenu
{
    private const float CARD_WIDTH = 364;

    public Text? playerNameText, playerRank, lLevelText, sLevelText, levelNameText;
    /// <summary>
    /// Describes the next match: its game mode, whether it takes place at night, and whether the player only watches. These are chosen on the
    /// page that sets up a match.
    /// </summary>
    public Text? rulesText;
    public Image? playerRankImage;
    public Slider? levelSlider;
    public RectTransform? mapsRectTransform;
    /// <summary>
    /// The translation keys of the map names. Their order is that of the map cards on this page, and of the maps on the page that sets up a
    /// match.
    /// </summary>
    public List<string> levelNames = [];

    private readonly List<SceneObject> mapButtonKuang = [];
    private int mapIndex, playerNumber;
    private bool textsAreOld;
    private Vector2 m_vFrom, m_vTo;
    private float m_fTime;

    public void SelectMap(int i)
    {
        for (var j = 0; j < mapButtonKuang.Count; j++)
            mapButtonKuang[j].SetActive(j == i);
        mapIndex = i;
        if (levelNameText)
            levelNameText.Value = multiLangConst.GetValue(levelNames[i]);
        m_vFrom = mapsRectTransform!.AnchoredPosition;
        m_vTo = new Vector2(PlaceOf(i), 0);
        m_fTime = 0;
    }

    /// <summary>Selects a map, both here and on the page that sets up a match.</summary>
    private void ChooseMap(int i)
    {
        SelectMap(i);
        InstantActionMaps.instance!.SelectMap(i);
        Preferences.Set("ChoseDiTu", i + 1);
    }

    /// <summary>Scrolls the row of maps to the selected one within a third of a second.</summary>
    public void UpdateMove()
    {
        if (!mapsRectTransform || page != PAGE_PLAY)
            return;
        FitMaps();
        if (m_fTime >= 1)
            return;
        m_fTime += Clock.FrameTime * 3;
        mapsRectTransform.AnchoredPosition = Vector2.Lerp(m_vFrom, m_vTo, Math.Clamp(m_fTime, 0, 1));
    }

    public void updateLevel()
    {
        var registry = ActorManager.instance;
        var level = registry.playerLevel;
        lLevelText!.Value = multiLangConst.GetValue(GameManager.Localized("等 級 ", "Level ")) + level;
        if (sLevelText)
            sLevelText.Value = $"{level}";
        if (level > 0)
        {
            var rank = Math.Min(level, registry.militaryRank.Count) - 1;
            playerRank!.Value = multiLangConst.GetValue(registry.militaryRank[rank]);
            if (playerRankImage)
                playerRankImage.Sprite = registry.militaryRankSprites.ElementAtOrDefault(rank);
        }
        levelSlider!.Value = registry.levelExp > 0 ? (float)(level % registry.levelExp) / registry.levelExp : 0;
    }

    /// <summary>
    /// Starts a match. Of three special weapons, those for which the player has watched an advertisement earlier are unlocked until he
    /// returns to the title screen; each advertisement counts only once. All recommended weapons may be offered again.
    /// </summary>
    public void StartAndCancel()
    {
        var shared = RunForever.ins;
        shared.UnLockTSWP1 = shared.UnLockTSWP2 = shared.UnLockTSWP3 = false;
        foreach (var weapon in new[] { "M82A1", "Flamethrower- Red", "PPD40-Flames" })
            if (Preferences.Get("wp_ad_" + weapon, 0) > 0)
                RunForever.SetLockWatchAD(weapon);
        ChooseMap(mapIndex);
        OpenModel();
    }

    /// <summary>Starts a match if the player's chosen class is unlocked.</summary>
    public void OpenModel()
    {
        if (ModelPanelUI.MayDeploy())
            InstantActionMaps.instance!.StartGame(0);
    }

    /// <summary>The scroll position at which the row of maps shows the given map. The row never scrolls beyond its end.</summary>
    private float PlaceOf(int map)
    {
        var scale = mapsRectTransform!.Transform.LocalScale.X;
        var hidden = mapsRectTransform.Size.X * scale - mapsRectTransform.Parent!.Size.X;
        return -Math.Min(CARD_WIDTH * map * scale, Math.Max(0, hidden));
    }

    /// <summary>Scales the pictures of the maps to the window, so that they use the space that there is.</summary>
    private void FitMaps()
    {
        var room = mapsRectTransform!.Parent!.Size / mapsRectTransform.Size;
        var scale = Math.Max(1, Math.Min(room.X, room.Y));
        if (MathF.Abs(mapsRectTransform.Transform.LocalScale.X - scale) < 0.001f)
            return;
        mapsRectTransform.Transform.LocalScale = new Vector3(scale);
        (m_vTo, m_fTime) = (new Vector2(PlaceOf(mapIndex), 0), 0);
    }

    private void PreparePlayPage()
    {
        var chosen = InstantActionMaps.instance!.sTeam;
        SelectMap(chosen < levelNames.Count ? chosen : 0);      // custom battles have more maps
        playerNumber = Dice.Show.Range(0, 999999);
        TranslatePlayPage();
    }

    /// <summary>Updates the texts that this page builds itself when the language changes; all others do so by themselves.</summary>
    private void TranslatePlayPage()
    {
        updateLevel();
        levelNameText!.Value = multiLangConst.GetValue(levelNames[mapIndex]);
        rulesText!.Value = InstantActionMaps.instance!.Rules;
        playerNameText!.Value = multiLangConst.GetValue(GameManager.Localized("玩家", "player")) + playerNumber;
    }

    /// <summary>
    /// Makes a button select its map if it is one of the map cards, which are named "Map 0", "Map 1" and so on. Each card has a frame that
    /// shows whether it is selected.
    /// </summary>
    private void BindCard(Button card)
    {
        if (!card.Name.StartsWith("Map "))
            return;
        var number = mapButtonKuang.Count;
        mapButtonKuang.Add(card.Transform.Find("Chosen")!.Object);
        card.Clicked += () => ChooseMap(number);
    }
}
