/*
 * Offers one row for each available texture, headed by a row for no texture. The rows are built
 * anew each time the window is shown; a search then sorts and hides them. A click on a row stores
 * its texture and answers Ok at once, so the OK button serves to confirm the texture set
 * beforehand with SetSelectedTexture.
 */
namespace Game;

/// <summary>A window for choosing one of all the textures that maps can use.</summary>
public sealed class TextureBrowserUI : AnsweringWindow
{
    public ListView? listView;
    public Button? buttonOK, buttonCancel;
    public TextField? inputSearch;
    public ScrollView? scrollBar;

    private TextureAsset selectedTexture;
    private readonly List<Button> listItems = [];

    public TextureAsset GetSelectedTexture() => selectedTexture;

    /// <summary>Sets the texture that remains chosen if the author picks no other.</summary>
    public void SetSelectedTexture(TextureAsset asset) => selectedTexture = asset;

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        buttonOK!.Clicked += () => Close(DialogResult.Ok);
        buttonCancel!.Clicked += () => Close(DialogResult.Cancel);
        inputSearch!.Changed += SetSearchQuery;
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Emptied without an event, so no search runs on the rows of the last showing, which are
        // about to be replaced.
        inputSearch!.SetWithoutEvent("");
        CreateTextureList();
        ClearSearchQuery();
    }

    private void CreateTextureList()
    {
        listView!.Clear();
        listItems.Clear();
        AddTexture(TextureAsset.empty, TexturePicker.NO_TEXTURE_NAME);
        // Assets without a loaded texture are left out. The order follows the texture's own name,
        // not the translated one in the row.
        foreach (var asset in AssetTable.GetAllTextures().Where(asset => asset.texture is not null).OrderBy(asset => asset.texture!.Name, StringComparer.InvariantCulture))
            AddTexture(asset, asset.texture!.Name);
    }

    private void AddTexture(TextureAsset asset, string name)
    {
        var item = listView!.Add(FuzzySearch.GetDisplayName(multiLangConst.GetValue(name)), () => SelectTexture(asset));
        item.GetInChildren<RawImage>(includeInactive: true)!.ShowPicture(asset.texture);
        listItems.Add(item);
    }

    private void SelectTexture(TextureAsset asset)
    {
        // Stored before Close, because the callback reads it through GetSelectedTexture.
        selectedTexture = asset;
        Close(DialogResult.Ok);
    }

    /// <summary>Shows the textures that match a search text, the best matches first.</summary>
    private void SetSearchQuery(string query)
    {
        if (query.Length == 0)
        {
            ClearSearchQuery();
            return;
        }
        // Scores are taken once from the text in the row and serve both sorting and hiding. For
        // "bri", "Red Brick" gets 13 (9 for three letters, 4 for the word start) and "Rubber" gets
        // 3 from single letters, so both stay visible.
        var scores = listItems.ToDictionary(item => item, item => FuzzySearch.GetScore(query, item.GetText()));
        listView!.SortItems(item => scores[item]);
        foreach (var (item, score) in scores)
            item.Object.SetActive(score > 0);
        scrollBar!.VerticalNormalizedPosition = 1;
    }

    private void ClearSearchQuery()
    {
        // Shows the rows again without sorting them; the order by name comes from
        // CreateTextureList.
        foreach (var item in listItems)
            item.Object.SetActive(true);
    }
}
