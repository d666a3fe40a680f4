/*
 * Drives the page that configures a mutator, from the main menu down to the stored values. The
 * constructor registers one mutator that has settings of several kinds and opens the mutator page.
 * The test then switches the mutator on, opens its configuration, edits the rows and reads the
 * results back from the same mutator object, so no save step lies between a control and its value.
 */
namespace Game.Tests;

public sealed class MutatorPageTests : GameScreen
{
    /// <summary>
    /// The priorities run against the order of the lists, so the rows come out right only if they
    /// are sorted across kinds: heading -1, speed with none given, unfinished 1, up to weight 6.
    /// </summary>
    private readonly MutatorEntry mutator = new()
    {
        name = "Test",
        configuration = new()
        {
            labels = [new() { displayName = "Heading", orderPriority = -1 }],
            floats = [new() { id = "weight", displayName = "Weight", orderPriority = 6 }],
            integers = [new() { id = "lives", displayName = "Lives", orderPriority = 5 }],
            ranges = [new() { id = "speed", displayName = "Speed", value = new() { value = 1, min = 0, max = 10 } }],
            bools = [new() { id = "night", displayName = "Night", orderPriority = 2 }],
            strings = [new() { id = "cry", displayName = "Cry", value = "Hurrah", orderPriority = 3 }],
            dropdowns = [new() { id = "side", displayName = "Side", orderPriority = 4, value = new() { labels = ["Left", "Right"] } }, new() { id = "unfinished", orderPriority = 1 }],
        },
    };

    public MutatorPageTests()
    {
        ModManager.instance.builtInMutators.Add(mutator);
        Open("Menu");
        MainMenu.instance!.OpenPageIndex(MainMenu.PAGE_MUTATORS);
        Frames(3);
    }

    [Fact]
    public void Settings_of_every_kind_count_as_soon_as_they_are_made()
    {
        Click("Test/toggle");
        Assert.Contains(mutator, ModManager.GetAllEnabledMutators());
        Click("Test/configButton");
        Assert.True(Shows("CONFIGURING Test") || Shows("设置：Test"));
        Assert.Equal(["", "speed", "unfinished", "night", "cry", "side", "lives", "weight"], MutatorConfigurationMenu.instance!.container!.Transform.Children.Select(row => row.Name));

        var rows = MutatorConfigurationMenu.instance.Object.GetAllInChildren<MutatorConfigField>().ToDictionary(row => row.Name);
        // The slider's value is rounded to two decimals on its way to the configuration: 0.1234 is
        // stored as 0.12.
        rows["speed"].slider!.Value = 0.1234f;
        Assert.Equal(0.12f, mutator.configuration.ranges[0].value.value, 0.0001f);
        rows["night"].toggle!.IsOn = true;
        rows["side"].dropdown!.Value = 1;
        Assert.Equal((true, 1), (mutator.configuration.bools[0].value, mutator.configuration.dropdowns[0].value.index));
        // Starting from 7 shows that the unreadable "12abc" is stored as 0 and does not leave the
        // old number standing. In "2,5" the comma counts as the decimal mark.
        mutator.configuration.integers[0].value = 7;
        Type("lives", "12abc");
        Type("weight", "2,5");
        Type("cry", "One, two");
        Assert.Equal((0, 2.5f, "One, two"), (mutator.configuration.integers[0].value, mutator.configuration.floats[0].value, mutator.configuration.strings[0].value));

        Press(KeyCode.Escape);
        Assert.Empty(MutatorConfigurationMenu.instance.container.Transform.Children);
        Assert.True(Shows("Test"));
    }

    private static void Type(string setting, string text)
    {
        Click($"{setting}/inputField");
        Input.Push(InputEvent.Type(text));
        Frames(2);
        Press(KeyCode.Return);
    }
}
