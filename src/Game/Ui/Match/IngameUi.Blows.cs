namespace Game;

/// <summary>Shows the hits that the player takes and those that he scores.</summary>
public sealed partial class IngameUi
{
    /// <summary>The fractions of full health below which the player's health bar turns red, and amber.</summary>
    private const float LOW = 0.35f, HURT = 0.6f;
    private static readonly Color painColor = new(1, 0, 0), balanceColor = new(1, 0.92156863f, 0.015686275f);

    public Text? health, MaxhealthText;
    public Image? healthImage;
    /// <summary>The image that darkens the view of the battle, but not the HUD.</summary>
    public Image? blackout;
    public RawImage? hitmarker, damageVignette, damageIndicator;
    public AudioSource? hitmarkerSound;
    /// <summary>How strongly the edge of the screen is tinted during the second after a hit.</summary>
    public Curve vignetteIntensityCurve = new();
    private TimedAction hitmarkerAction = new(0.15f), damageIndicatorAction = new(1.5f), vignetteAction = new(1);
    private Color damageIndicatorColor = painColor;
    private float vignetteIntensity, weakness;

    public void SetHealth(float value)
    {
        var most = ActorManager.instance && ActorManager.instance.player ? ActorManager.instance.player.maxHealth : value;
        health!.Value = ((int)MathF.Ceiling(value)).ToString();
        MaxhealthText!.Value = $"/{most}";
        healthImage!.FillAmount = value / most;
        healthImage.Color = Styles.Color((value / most) switch { < LOW => "alarm", < HURT => "accent", _ => "text" });
        weakness = value > 0 ? Math.Clamp(1 - value / most / LOW, 0, 1) : 0;
    }

    /// <summary>Shows that the player's shot has hit, if the option for hit markers is on.</summary>
    public static void Hit()
    {
        if (instance && Options.GetToggle(OptionToggle.Id.Hitmarkers))
            instance.ShowHitmarker();
    }

    public void ShowHitmarker()
    {
        if (!hitmarkerAction.TrueDone())
            return;
        hitmarkerAction.Start();
        if (hitmarkerSound)
            hitmarkerSound.Play();
    }

    public void ShowVignette(float intensity, float duration)
    {
        vignetteIntensity = intensity;
        vignetteAction.StartLifetime(duration);
    }

    /// <summary>Shows from which side the player was hit.</summary>
    /// <param name="angle">Degrees to the left of straight ahead.</param>
    public void ShowDamageIndicator(float angle, bool onlyBalanceDamage)
    {
        damageIndicatorAction.Start();
        damageIndicator!.Transform.LocalAngles = new Vector3(0, 0, angle);
        damageIndicatorColor = onlyBalanceDamage ? balanceColor : painColor;
    }

    /// <summary>Darkens the view of the battle: 0 not at all, 1 completely.</summary>
    public void ShowBlackout(float darkness)
    {
        blackout!.Enabled = darkness > 0;
        blackout.Color = Color.Black with { A = darkness };
    }

    private void FadeBlows()
    {
        hitmarker!.Enabled = !hitmarkerAction.TrueDone();
        var r = vignetteAction.Ratio();
        var pale = 0.5f + 0.5f * Math.Clamp(10 * r, 0, 1);
        damageVignette!.Color = vignetteAction.TrueDone() ? new Color(1, 1, 1, 0)
            : new Color(1, pale, pale, vignetteIntensity * Math.Clamp(vignetteIntensityCurve.At(r), 0, 1));
        if (weakness > 0)
        {
            // Near death the player sees the edge of the screen darken with his pulse.
            var strength = Maths.Lerp(0.45f, 0.9f, weakness) * (0.88f + 0.12f * MathF.Sin(Clock.Time * 4));
            damageVignette.Color = new Color(0.75f, 0.3f, 0.3f, MathF.Max(damageVignette.Color.A, strength));
        }
        damageIndicator!.Color = damageIndicatorColor with { A = damageIndicatorAction.TrueDone() ? 0 : Math.Clamp(3 - 3 * damageIndicatorAction.Ratio(), 0, 1) };
    }
}
