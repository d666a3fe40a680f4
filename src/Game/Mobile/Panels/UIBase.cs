namespace Game;

/// <summary>A panel that the <see cref="UIManager"/> opens and closes.</summary>
public class UIBase : Component
{
    public UIType m_eUIType;
    private PanelAnimation? m_pAnim;

    protected PanelAnimation Animation
    {
        get
        {
            if (!m_pAnim)
                m_pAnim = Get<PanelAnimation>() is var own && own ? own : Object.Add<PanelAnimation>();
            return m_pAnim;
        }
    }

    public virtual void InitArgs(object[] args) => Animation.Play("Enable", EnablePanel);

    /// <summary>Closes the panel, with a sound unless it is one of the match's large panels.</summary>
    public virtual void OnClose()
    {
        if (m_eUIType is not (UIType.MatchSettlePanel or UIType.SystemPanel or UIType.MatchResultPanel or UIType.OpenRoomPanel))
            UIManager.PlayAudio(ESoundType.ButtonClick);
        Animation.Play("Disable", DisablePanel);
    }

    public virtual void EnablePanel() { }

    public virtual void DisablePanel()
    {
        if (UIManager.instance)
            UIManager.HideSingleSurface(m_eUIType);
        else
            Log.Error("UIManager.Instance = null");
    }
}
