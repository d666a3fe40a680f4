namespace Game;

/// <summary>
/// Applies one of the game's shaders to the picture of the camera on the same object. The only one, "preview", lays the texture "_PreviewTex"
/// over it with the opacity "_Alpha". To cover the player's whole view from a mutator, give its camera
/// <c>clear="Nothing" depth="5" cullingMask="0"</c>.
/// </summary>
[ForAuthors("Cameras")]
public sealed class GenericImageEffect : Component
{
    public sealed class TextureMap
    {
        public string name = "";
        public Texture? value;
    }

    public sealed class FloatMap
    {
        public string name = "";
        public float value;
    }

    public sealed class IntMap
    {
        public string name = "";
        public int value;
    }

    public sealed class ColorMap
    {
        public string name = "";
        public Color value;
    }

    public sealed class VectorMap
    {
        public string name = "";
        public Vector4 value;
    }

    /// <summary>Name of the shader. A pack cannot bring its own shaders.</summary>
    public string shader = "";
    /// <summary>Values that are passed to the shader, each with the name that the shader uses for it.</summary>
    public TextureMap[] textures = [];
    public FloatMap[] floats = [];
    public IntMap[] integers = [];
    public ColorMap[] colors = [];
    public VectorMap[] vectors = [];
    /// <summary>Whether the values are passed to the shader in every frame, and not only once. Needed if they change.</summary>
    public bool updateParametersEveryFrame;
    private Camera? camera;
    private Material? material;

    public void ApplyParameters()
    {
        if (material is null)
            return;
        foreach (var texture in textures)
            material.SetTexture(texture.name, texture.value);
        foreach (var number in floats)
            material.SetFloat(number.name, number.value);
        foreach (var number in integers)
            material.SetFloat(number.name, number.value);
        foreach (var color in colors)
            material.SetColor(color.name, color.value);
        foreach (var vector in vectors)
            material.SetVector(vector.name, vector.value);
    }

    protected override void OnEnabled()
    {
        camera = Get<Camera>();
        if (!camera || shader.Length == 0)
            return;
        if (!Camera.ImageEffects.Contains(shader))
            ModManager.HandleModException(new ArgumentException($"{Name}: there is no image effect \"{shader}\"; there is {string.Join(", ", Camera.ImageEffects)}"));
        camera.ImageEffect = material ??= new Material(shader, Name);
        ApplyParameters();
    }

    protected override void OnLateFrame()
    {
        if (updateParametersEveryFrame)
            ApplyParameters();
    }

    protected override void OnDisabled()
    {
        if (camera && ReferenceEquals(camera.ImageEffect, material))
            camera.ImageEffect = null;
    }
}
