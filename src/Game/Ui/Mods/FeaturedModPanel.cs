/*
 * Fills one tile for a recommended mod and animates it under the pointer. Setup writes a query
 * result onto a fresh copy, and when the tile starts, LoadImage fetches its picture without
 * holding up the menu. From then on OnFrame watches the pointer, and Show sets the goals towards
 * which the colour fades and the scale moves.
 */
namespace Game;

/// <summary>Shows a recommended mod as a picture. While the pointer is over it, the picture grows and makes room for a description.</summary>
public sealed class FeaturedModPanel : Component
{
    /// <summary>
    /// GROWTH is the change of scale per second, so the way from 1 to 1.2 takes 0.2 / 1.6 = 0.125
    /// seconds.
    /// </summary>
    private const float GROWN_SCALE = 1.2f, GROWTH = 1.6f;
    private static readonly Color darkened = new(0.2f, 0.2f, 0.2f);

    public Image? image, subscribeImage;
    public Text? titleText, descriptionText;
    public Button? subscribeButton;
    public Sprite? isSubscribedSprite, canSubscribeSprite;
    [State] public string url = "";
    [State] public ulong fileId;

    private bool lastMouseOver, hasLoadedImage;
    private float scale = 1, targetScale = 1;

    public void Setup(SteamworksWrapper.UGCQueryResult result)
    {
        Widgets.Fill(this);
        (titleText!.Value, descriptionText!.Value, url, fileId) = (result.title, result.description, result.previewImageURL, result.itemId);
        subscribeButton!.Clicked += Subscribe;
        MarkUnsubscribed();
        HideDescription();
    }

    public void Subscribe() => MarkSubscribed();
    public void MarkSubscribed() => ChangeButtonSprite(isSubscribedSprite);
    public void MarkUnsubscribed() => ChangeButtonSprite(canSubscribeSprite);
    public void ChangeButtonSprite(Sprite? sprite) => subscribeImage!.Sprite = sprite;

    public void ShowDescription() => Show(description: true, darkened, 0.2f, GROWN_SCALE);
    public void HideDescription() => Show(description: false, Color.White, 0.3f, 1);

    protected override void OnStarted()
    {
        subscribeButton!.Object.SetActive(GameManager.IsConnectedToSteam());
        if (!hasLoadedImage && url.Length > 0)
            Run(LoadImage());
    }

    protected override void OnFrame()
    {
        // The parent's rectangle is tested because scaling the picture does not alter it;
        // otherwise the growth itself could change the answer at the edge.
        var isOver = RectTransform.Of(Transform.Parent!.Object).WorldRect.Contains(Input.MousePosition);
        // Only a change starts a fade, so a resting pointer does not begin it anew in every frame.
        if (isOver != lastMouseOver)
        {
            lastMouseOver = isOver;
            if (isOver)
                ShowDescription();
            else
                HideDescription();
        }
        scale = Maths.MoveTowards(scale, targetScale, GROWTH * Clock.FrameTime);
        image!.Transform.LocalScale = new Vector3(scale);
    }

    private void Show(bool description, Color color, float seconds, float size)
    {
        descriptionText!.Enabled = description;
        image!.CrossFadeColor(color, seconds, ignoreTimeScale: true, useAlpha: true);
        targetScale = size;
    }

    private IEnumerator<Wait> LoadImage()
    {
        var picture = PictureCache.Load(url);
        yield return Wait.Work(picture);
        // Without a picture the tile keeps the sprite it had, and hasLoadedImage stays false.
        if (picture.Result is not { } texture)
            yield break;
        image!.Sprite = new Sprite(texture);
        hasLoadedImage = true;
    }
}
