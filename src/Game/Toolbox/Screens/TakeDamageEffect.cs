namespace Game;

/// <summary>
/// Shows the image on the same object in the colour of a team and lets it fade, when code calls <c>Play</c> because somebody was hit.
/// Scripts cannot call it.
/// </summary>
[ForAuthors("Screens")]
public sealed class TakeDamageEffect : Component
{
    /// <summary>Seconds until the image has faded away.</summary>
    public float m_fMaxTime = 1;
    private static float m_fTime;
    private static Color m_vColor = new(0, 0, 0.7f);
    private Image m_pImage = null!;

    public static void Play(int iTeam)
    {
        m_vColor = iTeam == 0 ? new Color(0, 0, 0.7f) : new Color(0.7f, 0, 0);
        m_fTime = 1;
    }

    protected override void OnStarted()
    {
        m_fTime = m_fMaxTime;
        m_pImage = Need<Image>();
        m_pImage.Enabled = false;
    }

    protected override void OnFrame()
    {
        m_pImage.Enabled = m_fTime > 0;
        if (m_fTime <= 0)
            return;
        m_fTime -= Clock.FrameTime;
        var strength = Math.Clamp(m_fTime / m_fMaxTime, 0, 1);
        m_pImage.Color = m_vColor * new Color(strength, strength, strength, strength);
    }

    [ResetsStatics]
    private static void Reset()
    {
        m_fTime = 0;
        m_vColor = new Color(0, 0, 0.7f);
    }
}
