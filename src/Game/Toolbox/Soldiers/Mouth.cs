namespace Game;

/// <summary>
/// Makes a painted mouth speak: the texture of its material has eight mouths above each other, of which one is shown. An
/// <c>AnimatorDialogActor</c> moves it.
/// </summary>
[ForAuthors("Soldiers")]
public sealed class Mouth : Component
{
    public const int PHONEMES_PER_SHEET = 8, IDLE_PHONEME = 7;

    /// <summary>Kept for old templates, without effect.</summary>
    public int phonemesPerWord = 4;
    /// <summary>Which of the renderer's materials the mouth is painted on, counted from 0.</summary>
    public int mouthMaterialIndex;
    public Vector2 uvOffset;
    private int lastPhoneme;
    private Material? material;

    protected override void OnCreated()
    {
        var renderer = Get<Renderer>();
        material = renderer && mouthMaterialIndex < renderer.Materials.Length ? renderer.Materials[mouthMaterialIndex] : null;
        Idle();
    }

    public void ShowPhoneme(int i) =>
        material?.SetTiling("_MainTex", new Vector4(1, 1f / PHONEMES_PER_SHEET, uvOffset.X, (float)i / PHONEMES_PER_SHEET + uvOffset.Y));

    public void Idle() => ShowPhoneme(IDLE_PHONEME);

    /// <summary>Shows any of the mouths, but never the same one twice in a row.</summary>
    public void RandomPhoneme()
    {
        lastPhoneme = (lastPhoneme + Dice.Show.Range(3, 8)) % PHONEMES_PER_SHEET;
        ShowPhoneme(lastPhoneme);
    }
}
