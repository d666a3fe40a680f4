namespace Game;

/// <summary>
/// Plays particles and changes the colours of materials when an animation calls <c>PlaySpecialEffect</c>. For example for a machine that overheats,
/// or a gate that opens.
/// </summary>
[ForAuthors("Looks")]
public sealed class SpecialEffect : Component
{
    public ParticleSystem? particles;
    /// <summary>The changes of colour, one for each material.</summary>
    public List<MaterialColorTween> colorTweens = [];
    private TimedAction tweenAction = new(0);
    private bool tweenActionRunningLastFrame;

    [AnimationEvent]
    public void PlaySpecialEffect()
    {
        if (particles)
            particles.Play();
        tweenAction.Start();
    }

    protected override void OnStarted()
    {
        var longest = 0f;
        foreach (var tween in colorTweens)
        {
            tween.Setup();
            longest = Math.Max(longest, tween.duration);
        }
        tweenAction = new TimedAction(longest);
    }

    protected override void OnFrame()
    {
        var isRunning = !tweenAction.TrueDone();
        if (isRunning)
            foreach (var tween in colorTweens)
                tween.Update(tweenAction.Elapsed());
        else if (tweenActionRunningLastFrame)
            foreach (var tween in colorTweens)
                tween.AssignFinalColor();
        tweenActionRunningLastFrame = isRunning;
    }

    /// <summary>A gradual change of one of a material's colours.</summary>
    public sealed class MaterialColorTween
    {
        public Renderer? renderer;
        public int targetMaterialIndex;
        public string colorName = "_Color";
        public Color targetColor = Color.White;
        /// <summary>The course of the change over time: 1 is the first colour, 0 the last.</summary>
        public Curve lerpCurve = Curve.Linear(Vector2.UnitY, Vector2.UnitX);
        public float duration = 1;
        private Color sourceColor;
        private Material? material;

        internal void Setup()
        {
            if (!renderer || targetMaterialIndex >= renderer.Materials.Length)
                return;
            material = renderer.Materials[targetMaterialIndex];
            sourceColor = material.GetColor(colorName);
        }

        internal void Update(float time) => AssignColor(Color.Lerp(targetColor, sourceColor, lerpCurve.At(time / duration)));

        public void AssignColor(Color color) => material?.SetColor(colorName, color);

        public void AssignFinalColor() => AssignColor(targetColor);
    }
}
