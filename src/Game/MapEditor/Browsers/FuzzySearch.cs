using System.Text;

namespace Game;

/// <summary>
/// Finds names even if they were mistyped: each sequence of letters of the query that occurs in the name counts, longer ones count more,
/// and most at the beginning or end of a word.
/// </summary>
public static class FuzzySearch
{
    private const int MAX_CANDIDATES = 8;

    /// <summary>A part of the query that was found in the text.</summary>
    public readonly record struct Match(int textIndex, int matchLength, int score)
    {
        public static readonly Match empty;
    }

    /// <summary>How well a text fits a query; 0 when nothing of the query is found in it.</summary>
    public static int GetScore(string query, string text)
    {
        (query, text) = (query.ToLowerInvariant(), text.ToLowerInvariant());
        var used = new bool[text.Length];
        var total = 0;
        for (var at = 0; at < query.Length;)
        {
            var best = query[at] == ' ' ? Match.empty : FindBest(query, at, text, used);
            total += best.score;
            used.AsSpan(best.textIndex, best.matchLength).Fill(true);
            at += Math.Max(1, best.matchLength);
        }
        return total;
    }

    /// <summary>Puts blanks between the words of a name: "CapturePoint" becomes "Capture Point".</summary>
    public static string GetDisplayName(string name)
    {
        var shown = new StringBuilder();
        var wasUpper = true;
        foreach (var letter in name)
        {
            var isUpper = char.ToUpperInvariant(letter) == letter;
            if (isUpper && !wasUpper)
                shown.Append(' ');
            shown.Append(letter == '_' ? ' ' : letter);
            wasUpper = isUpper;
        }
        return shown.ToString();
    }

    private static Match FindBest(string query, int at, string text, bool[] used)
    {
        var best = Match.empty;
        var start = 0;
        for (var found = 0; found < MAX_CANDIDATES; found++)
        {
            while (start < text.Length && (text[start] != query[at] || used[start]))
                start++;
            if (start == text.Length)
                break;
            var length = 1;
            while (at + length < query.Length && start + length < text.Length && query[at + length] == text[start + length])
                length++;
            var score = Rate(start, length, isFirst: at == 0, text);
            if (score > best.score)
                best = new(start, length, score);
            start += length;
        }
        return best;
    }

    private static int Rate(int start, int length, bool isFirst, string text)
    {
        var isWordStart = start == 0 ? isFirst : text[start - 1] == ' ';
        return length * length + (isWordStart ? (int)(1.5f * length) : 0) + (start + length == text.Length ? (int)(1.2f * length) : 0);
    }
}
