/*
 * Offers static methods that work on the current instance and have no effect while there is none;
 * OnCreated sets it and OnDestroyed clears it. Panels, the dialog and the flowing text are built
 * from templates at their first use, hung under the UI root, and from then on switched on and off.
 * A panel closes by fading itself out and coming back through HideSingleSurface, while OnFrame
 * moves the flowing text and ends it.
 */
namespace Game;

/// <summary>Opens panels over the current scene, asks questions and shows short messages. One for each scene that has panels.</summary>
public sealed class UIManager : Component
{
    /// <summary>
    /// Distance per second: a line that shows for one second ends about 40 above its start.
    /// </summary>
    private const float RISE = 40;

    public static UIManager? instance;

    public AudioClip? m_pButtonDownSound;

    private readonly Dictionary<UIType, UIBase> m_pActiveUI = [];
    private Transform? m_pUIRoot;
    private Text? m_pFlowText;
    private Dialog? m_pDialog;
    private AudioSource? m_pUIAudioSource;
    private bool m_bJumpText;
    private float m_fFlowTextJumpTime;
    private Color m_vTextColor = Color.White;

    /// <summary>The parent of all panels: the touch controls where they are seen, else the scene object named "Canvas".</summary>
    public static Transform? GetUIRoot()
    {
        if (!instance)
            return null;
        // The choice is made once and kept until that root is gone, even if the touch controls are
        // shown or hidden later.
        if (!instance.m_pUIRoot)
            instance.m_pUIRoot = InputCancasRoot.ins is { IsAlive: true, IsVisible: true } touch ? touch.Transform
                : Scenes.FindObject("Canvas") is var canvas && canvas ? canvas.Transform : null;
        return instance.m_pUIRoot;
    }

    /// <summary>Opens a panel; one that is open already stays as it is.</summary>
    public static void ShowSignalSurface(UIType eUIType, params object[] args)
    {
        if (!instance)
            return;
        // An entry whose panel has been destroyed counts as missing, and a new panel takes its
        // place.
        var isThere = instance.m_pActiveUI.TryGetValue(eUIType, out var panel) && panel;
        // The new arguments are dropped here, since InitArgs does not run again for an open panel.
        if (isThere && panel!.Object.IsActive)
            return;
        if (!isThere)
        {
            panel = Make<UIBase>($"screens/ui/{eUIType}");
            if (!panel)
                return;
            // UIBase.DisablePanel passes this type to HideSingleSurface, which would not find the
            // panel under another one.
            panel.m_eUIType = eUIType;
            instance.m_pActiveUI[eUIType] = panel;
        }
        panel!.Object.SetActive(true);
        panel.InitArgs(args);
    }

    /// <summary>
    /// Hides at once, without a fade, and keeps the panel for the next opening.
    /// </summary>
    public static void HideSingleSurface(UIType eUIType)
    {
        if (instance && instance.m_pActiveUI.TryGetValue(eUIType, out var panel) && panel)
            panel.Object.SetActive(false);
    }

    /// <summary>
    /// The colour stays set for later calls of ShowFlowText that ask for colour.
    /// </summary>
    public static void ShowFlowTextWithColor(string sText, Color vColor)
    {
        if (instance)
            instance.m_vTextColor = vColor;
        ShowFlowText(sText, true);
    }

    /// <summary>Shows a line of text that rises for a second. The next line replaces it.</summary>
    public static void ShowFlowText(string sText, bool bColor)
    {
        if (!instance)
            return;
        if (!instance.m_pFlowText)
            instance.m_pFlowText = Make<Text>("screens/ui/FlowText");
        var text = instance.m_pFlowText;
        if (!text)
            return;
        text.Object.SetActive(true);
        text.Value = sText;
        text.Color = bColor ? instance.m_vTextColor : Color.White;
        // The text object is reused, so what the last line has risen must be undone.
        text.RectTransform.AnchoredPosition = Vector2.Zero;
        (instance.m_fFlowTextJumpTime, instance.m_bJumpText) = (1, true);
    }

    /// <summary>
    /// Asks a yes/no question, or shows a message with a single button if there is no callback for "no". Without a callback for "yes", that
    /// answer only closes the dialog.
    /// </summary>
    public static void ShowDialog(string sText, Action? m_pYesCallBack = null, Action? m_pNoCallBack = null)
    {
        if (!instance)
            return;
        if (!instance.m_pDialog)
            instance.m_pDialog = Make<Dialog>("screens/ui/Dialog");
        var dialog = instance.m_pDialog;
        if (!dialog)
            return;
        // A question that is still open is taken over: its callbacks are replaced and can no
        // longer run.
        dialog.Object.SetActive(true);
        (dialog.m_pYes, dialog.m_pNo) = (m_pYesCallBack ?? dialog.OnClose, m_pNoCallBack);
        var asks = m_pNoCallBack is not null;
        dialog.m_pYesButton!.SetActive(asks);
        dialog.m_pNoButton!.SetActive(asks);
        dialog.m_pConfirmButton!.SetActive(!asks);
        dialog.m_pContentText!.Value = sText;
        dialog.m_pAnim!.Play("Enable", dialog.EnablePanel);
    }

    public static void HideDialog()
    {
        if (instance && instance.m_pDialog)
            instance.m_pDialog.OnClose();
    }

    public static void PlayAudio(ESoundType eSoundType)
    {
        if (!instance || eSoundType != ESoundType.ButtonClick)
            return;
        // The sound needs an AudioSource on the UI root itself; while none is found, each call
        // looks again.
        if (!instance.m_pUIAudioSource)
            instance.m_pUIAudioSource = GetUIRoot() is { IsAlive: true } root ? root.Get<AudioSource>() : null;
        var source = instance.m_pUIAudioSource;
        if (!source || instance.m_pButtonDownSound is null)
            return;
        source.Clip = instance.m_pButtonDownSound;
        source.Loop = false;
        source.Play();
    }

    protected override void OnCreated()
    {
        instance = this;
        Control.AnyClicked += PlayClick;
    }

    protected override void OnFrame()
    {
        if (!m_bJumpText || !m_pFlowText)
            return;
        m_fFlowTextJumpTime -= Clock.FrameTime;
        m_pFlowText.RectTransform.AnchoredPosition += new Vector2(0, RISE * Clock.FrameTime);
        if (m_fFlowTextJumpTime > 0)
            return;
        m_bJumpText = false;
        m_pFlowText.Object.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        // The event is static and outlives this object; a handler left behind would play the click
        // once more for each later manager.
        Control.AnyClicked -= PlayClick;
        // The next scene's manager may have registered already, and must not be cleared by the old
        // one.
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    private static void PlayClick(Control clicked) => PlayAudio(ESoundType.ButtonClick);

    /// <summary>
    /// Null if there is no root, no template, or no T on the made object; callers then give up and
    /// try again at their next call.
    /// </summary>
    private static T? Make<T>(string template) where T : Component =>
        GetUIRoot() is { IsAlive: true } root && Content.Load<Template>(template) is { } found ? found.Make(root.Object).Get<T>() : null;
}
