/*
 * Holds tables of examples for FuzzySearch, which ranks names against a typed query and turns file
 * names into words for display. It needs no editor, so the class stands alone.
 */
namespace Game.Tests;

/// <summary>Names are found although they are typed in a hurry.</summary>
public sealed class SearchTests
{
    /// <summary>
    /// Capitals make no difference: the full name gets 169 + 19 + 15 = 203. Blanks, an empty side
    /// or foreign letters give 0.
    /// </summary>
    [Theory]
    [InlineData("cap", "Capture Point", 13)]
    [InlineData("pt", "Capture Point", 4)]
    [InlineData("point", "Capture Point", 38)]
    [InlineData("CAPTURE point", "capture Point", 13 * 13 + 19 + 15)]
    [InlineData("xyz", "Capture Point", 0)]
    [InlineData("   ", "Capture Point", 0)]
    [InlineData("", "Capture Point", 0)]
    [InlineData("cap", "", 0)]
    public void Longer_runs_and_whole_words_count_more(string query, string text, int score) => Assert.Equal(score, FuzzySearch.GetScore(query, text));

    /// <summary>
    /// The wanted name must score strictly higher; a tie fails.
    /// </summary>
    [Theory]
    [InlineData("lihgthouse", "lighthouse", "house-town", "light-post")]
    [InlineData("sandbga", "sandbags", "sand", "flag")]
    [InlineData("capure pont", "Capture  Point", "Spawn  Point", "capstan")]
    public void Slips_still_find_the_right_thing(string query, string wanted, params string[] others) =>
        Assert.All(others, other => Assert.True(FuzzySearch.GetScore(query, wanted) > FuzzySearch.GetScore(query, other), other));

    /// <summary>
    /// An underscore ends up as two blanks, and a closing bracket gets one before it.
    /// </summary>
    [Theory]
    [InlineData("CapturePoint", "Capture Point")]
    [InlineData("tree01", "tree 01")]
    [InlineData("rock_big_01", "rock  big  01")]
    [InlineData("(none)", "(none )")]
    public void Names_of_files_become_words(string name, string shown) => Assert.Equal(shown, FuzzySearch.GetDisplayName(name));
}
