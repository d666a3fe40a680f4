/*
 * Both public methods pass the two tabs to <c>Select</c> in opposite order, so that highlighting
 * one also resets the other.
 */
namespace Game;

/// <summary>Highlights the chosen one of two tabs. Their buttons call <c>SelectD</c> and <c>SelectT</c>.</summary>
[ForAuthors("Screens")]
public sealed class SwitchDAndT : Component
{
    private static readonly Color yellow = new(1, 235 / 255f, 4 / 255f);

    public Image? dBg, tBg;
    public Text? dText, tText;
    public Sprite? selectSprite, notSelectSprite;

    protected override void OnCreated() => Widgets.Fill(this);

    /// <summary>
    /// The images and texts of both tabs must be set by now, since &lt;c&gt;Select&lt;/c&gt;
    /// doesn't check them for null.
    /// </summary>
    public void SelectD() => Select(dBg!, dText!, tBg!, tText!);
    public void SelectT() => Select(tBg!, tText!, dBg!, dText!);

    private void Select(Image chosen, Text chosenText, Image other, Text otherText)
    {
        (chosen.Sprite, other.Sprite) = (selectSprite, notSelectSprite);
        (chosenText.Color, otherText.Color) = (Color.Black, yellow);
    }
}
