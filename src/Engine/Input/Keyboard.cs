namespace Engine;

/// <summary>
/// Tells what is printed on the player's keys. A <see cref="KeyCode"/> means a place on the keyboard, named after the key of an American one:
/// on a French keyboard, the key at place A is printed with Q.
/// </summary>
public static class Keyboard
{
    /// <summary>The keys whose print differs from an American keyboard.</summary>
    private static readonly Dictionary<KeyCode, char> printed = [];

    /// <summary>What is printed on a key: a capital letter, a digit or another character; '\0' on keys that print nothing.</summary>
    public static char LetterOn(KeyCode key) => printed.TryGetValue(key, out var letter) ? letter : PrintsOwn(key) ? (char)key : '\0';

    /// <summary>The key that is printed with this letter on the player's keyboard.</summary>
    public static KeyCode PlaceOf(KeyCode letter)
    {
        foreach (var (key, own) in printed)
            if (own == (char)letter)
                return key;
        return letter;
    }

    /// <summary>The name of the key for players: its letter, or the name of the character on it.</summary>
    public static string NameOf(KeyCode key)
    {
        var letter = LetterOn(key);
        if (letter == '\0')
            return key.ToString();
        return !char.IsLetterOrDigit(letter) && PrintsOwn((KeyCode)letter) && Enum.IsDefined((KeyCode)letter) ? $"{(KeyCode)letter}" : letter.ToString();
    }

    public static bool IsAmerican(KeyCode key) => !printed.ContainsKey(key);

    public static void Print(KeyCode key, char letter)
    {
        letter = char.ToUpperInvariant(letter);
        if (letter == (char)key)
            printed.Remove(key);
        else
            printed[key] = letter;
    }

    private static bool PrintsOwn(KeyCode key) => key is > KeyCode.Space and < KeyCode.Delete;

    [ResetsStatics]
    private static void Reset() => printed.Clear();
}
