/*
 * Checks that preferences keep their values and kinds through a save, that two games can share one
 * file, and that a broken file or a useless folder does not stop the game. Forget drops what is
 * held in memory, so the next Get reads the file again; without it the tests would only see their
 * own values. The constructor resets the static state before each test.
 */
namespace Engine.Tests;

public class PreferencesTests
{
    private readonly string file;

    public PreferencesTests()
    {
        Statics.ResetAll();
        file = UserFiles.PathOf("preferences.json");
    }

    [Fact]
    public void Saved_values_come_back_with_their_kind()
    {
        Preferences.Set("level", 3);
        Preferences.Set("volume", 1f);
        Preferences.Set("far", float.PositiveInfinity);
        Preferences.Set("name", "张三 \"Zhang\"\n");
        Preferences.Save();
        // Set after the save, so Forget must lose it.
        Preferences.Set("lost", 1);
        Preferences.Forget();

        Assert.Equal(3, Preferences.Get("level", 0));
        Assert.Equal(1f, Preferences.Get("volume", 0f));
        Assert.Equal(float.PositiveInfinity, Preferences.Get("far", 0f));
        Assert.Equal("张三 \"Zhang\"\n", Preferences.Get("name", ""));
        Assert.False(Preferences.Has("lost"));
        // A float is stored under this key, so asking for an int gives the fallback, even though 1
        // would convert without loss.
        Assert.Equal(7, Preferences.Get("volume", 7));
    }

    [Fact]
    public void A_key_holds_one_value_whatever_its_kind()
    {
        Preferences.Set("x", 1);
        Preferences.Set("x", "one");
        Assert.Equal(0, Preferences.Get("x", 0));
        Preferences.Remove("x");
        Assert.False(Preferences.Has("x"));
    }

    [Fact]
    public void Two_games_at_once_keep_what_each_of_them_has_changed()
    {
        Preferences.Set("level", 3);
        Preferences.Set("rifle", 1);
        Preferences.Set("medal", 1);
        Preferences.Save();
        // The search text depends on how the file is laid out, with one space after the colon. If
        // that changes, nothing is replaced and level stays 3.
        File.WriteAllText(file, File.ReadAllText(file).Replace("\"level\": 3", "\"level\": 9"));     // another game has written this
        Preferences.Set("level", 3);        // the same value as before is no change
        Preferences.Set("rifle", "own");
        Preferences.Remove("medal");
        Preferences.Save();
        Preferences.Forget();
        // Level 9 comes from the other game, as this one has not changed it. The new rifle and the
        // removed medal are changes made here, and they win over the file.
        Assert.Equal((9, "own", false), (Preferences.Get("level", 0), Preferences.Get("rifle", ""), Preferences.Has("medal")));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"Whole\": {\"level\": 3")]
    [InlineData("{\"Whole\": null}")]
    [InlineData("{\"Whole\": {\"level\": \"three\"}}")]
    public void A_broken_file_is_kept_as_a_backup_and_said(string content)
    {
        Directory.CreateDirectory(UserFiles.Folder);
        File.WriteAllText(file, content);
        // The first backup name is taken, so the broken text has to go to .backup2.
        File.WriteAllText(file + ".backup", "an older one");
        var said = new List<string>();
        Log.Written += (_, text) => said.Add(text);

        Assert.Equal(5, Preferences.Get("level", 5));
        Preferences.Set("level", 6);
        Preferences.Save();

        Assert.Equal(content, File.ReadAllText(file + ".backup2"));
        // Get, Set and Save together give a single message, and it names the backup.
        Assert.Contains(".backup2", Assert.Single(said));
    }

    [Fact]
    public void A_folder_that_refuses_files_costs_a_warning_only()
    {
        // A plain file stands in the path, so no folder can be made below it. The value then lives
        // in memory only.
        var blocked = Path.Combine(UserFiles.Folder, "blocked");
        File.WriteAllText(blocked, "a file where a folder should be");
        UserFiles.Open(Path.Combine(blocked, "home"));
        Preferences.Set("level", 2);
        Preferences.Save();
        Assert.Equal(2, Preferences.Get("level", 0));
    }
}
