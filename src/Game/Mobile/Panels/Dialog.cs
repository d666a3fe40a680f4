/*
 * Runs the callbacks that UIManager.ShowDialog stores here; a click closes nothing by itself, so a
 * callback that should end the dialog has to call UIManager.HideDialog or OnClose.
 */
namespace Game;

/// <summary>A question with yes and no, or a message with one button.</summary>
public class Dialog : Component
{
    public Text? m_pContentText, m_pYesText, m_pNoText, m_pConfirmText;
    public SceneObject? m_pYesButton, m_pNoButton, m_pConfirmButton;
    public PanelAnimation? m_pAnim;
    [State] public Action? m_pYes, m_pNo;

    public void Yes() => m_pYes?.Invoke();
    public void No() => m_pNo?.Invoke();

    /// <summary>
    /// The object goes inactive only when the fade has ended, through DisablePanel.
    /// </summary>
    public virtual void OnClose() => m_pAnim!.Play("Disable", DisablePanel);
    public virtual void EnablePanel() { }
    public virtual void DisablePanel() => Object.SetActive(false);

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        m_pYesButton!.Get<Button>()!.Clicked += Yes;
        m_pNoButton!.Get<Button>()!.Clicked += No;
        m_pConfirmButton!.Get<Button>()!.Clicked += Yes;
    }
}
