namespace Game;

/// <summary>A text in both languages. As a string it is in the language that the player has chosen.</summary>
public readonly record struct Phrase(string cn, string en)
{
    public override string ToString() => GameManager.Localized(cn, en);
    public static implicit operator string(Phrase phrase) => phrase.ToString();

    /// <summary>The text with a name put into it.</summary>
    /// <param name="name">Takes the place of {0}.</param>
    public string With(string name) => ToString().Replace("{0}", name, StringComparison.Ordinal);
}
