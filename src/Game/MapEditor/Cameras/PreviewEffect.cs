namespace Game;

/// <summary>
/// Draws the things that are about to be placed, half transparent, over the finished frame. Costs nothing while nothing is placed.
/// </summary>
[Order(LateFrame = EditorOrder.LatePreview)]
public sealed class PreviewEffect : Component
{
    public const string SHADER_NAME = "preview";
    public const float PREVIEW_ALPHA = 0.6f;

    /// <summary>The camera that sees only previews. It draws only when this component asks it to.</summary>
    public Camera? previewCamera;
    /// <summary>The last camera that draws on the screen. The previews are laid over what it has drawn.</summary>
    public Camera? lastCamera;
    private readonly Material previewShader = new(SHADER_NAME);
    private RenderTexture? colorTexture;

    /// <summary>Whether there are previews to show.</summary>
    public static bool IsNeeded { get; set; }

    protected override void OnStarted()
    {
        previewCamera!.Enabled = false;
        previewShader.SetFloat("_Alpha", PREVIEW_ALPHA);
    }

    protected override void OnLateFrame()
    {
        lastCamera!.ImageEffect = IsNeeded ? previewShader : null;
        if (!IsNeeded)
            return;
        var (width, height) = (Window.Width, Window.Height);
        if (colorTexture is null || (colorTexture.Width, colorTexture.Height) != (width, height))
            previewShader.SetTexture("_PreviewTex", previewCamera!.Target = colorTexture = new RenderTexture(width, height) { Name = "previews" });
        previewCamera!.Render();
    }

    protected override void OnDisabled() => IsNeeded = false;

    [ResetsStatics]
    private static void Reset() => IsNeeded = false;
}
