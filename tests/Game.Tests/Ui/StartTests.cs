namespace Game.Tests;

public class StartTests
{
    private readonly List<string> pages = [];

    public StartTests()
    {
        Statics.ResetAll();
        Content.AddGameFolders();
        // Addresses land in the list and no browser starts, so the tests can count them.
        Browser.Show = pages.Add;
    }

    [Fact]
    public void Consent_is_asked_once_and_waits_for_an_answer()
    {
        Launch();
        Assert.Equal("Consent", Scenes.Active.Name);
        Assert.False(Preferences.Has("Privacy"));
        Click("I agree");
        Assert.Equal("GameLogin", Scenes.Active.Name);
        Assert.False(GameManager.IsIngame());

        // The next start: one click from the title to the menu.
        Launch();
        // The stored answer carries this launch past the Consent scene without a click.
        Assert.Equal("GameLogin", Scenes.Active.Name);
        Click("Play");
        Assert.True(GameManager.IsInMainMenu());
    }

    [Fact]
    public void A_level_named_on_the_command_line_comes_instead_of_the_title()
    {
        Preferences.Set("Privacy", "Agreement");
        Startup.Launch("-map Sence_00");
        Frames(3);
        Assert.Equal("Loading", Scenes.Active.Name);
    }

    [Fact]
    public void Who_does_not_agree_leaves()
    {
        Launch();
        Click("No, quit");
        Assert.True(Window.IsClosing && !Preferences.Has("Privacy"));
    }

    [Fact]
    public void The_online_button_says_what_is_missing()
    {
        Preferences.Set("Privacy", "Agreement");
        Launch();
        Click("Play online");
        // Either message will do, because which one appears depends on whether the machine has a
        // network.
        Assert.Matches("There is no network|Win 3 battles", ScreenText.Print());
        // Click has already run 30 frames, in which the message had to stay; 80 more must see it
        // gone.
        Frames(80);
        Assert.DoesNotMatch("There is no network|Win 3 battles", ScreenText.Print());
    }

    [Theory]
    [InlineData("https://example.org/terms", 1)]
    [InlineData("http://example.org/terms", 0)]
    [InlineData("file:///bin/sh", 0)]
    [InlineData("calc.exe", 0)]
    [InlineData("", 0)]
    public void Only_safe_pages_are_opened(string address, int opened)
    {
        Browser.Open(address);
        Assert.Equal(opened, pages.Count);
    }

    /// <summary>
    /// Slashes, question marks, colons and equals signs each become an underscore while dots stay,
    /// so the name can no longer lead into another folder.
    /// </summary>
    [Theory]
    [InlineData("picture.png", "cache_new_game_picture.png")]
    [InlineData("..\\..\\evil.png", "cache_new_game_.._.._evil.png")]
    [InlineData("a?b=c:d.png", "cache_new_game_a_b_c_d.png")]
    [InlineData("", "cache_new_game_")]
    public void Pictures_from_the_net_stay_in_the_players_folder(string name, string expected) =>
        Assert.Equal(UserFiles.PathOf(expected), PictureCache.FileOf(name));

    [Fact]
    public async Task Only_pictures_are_kept()
    {
        Assert.Null(await Load("https://example.org/a.png", "<html>Not found</html>"u8.ToArray()));
        Assert.Null(await Load("http://example.org/a.png", []));
        Assert.Empty(Directory.GetFiles(UserFiles.Folder, "cache_new_game_*"));
        var file = Path.Combine(UserFiles.Folder, "b.png");
        // A picture of 2 by 3 gives a height that can be recognised. Its file name lacks the cache
        // prefix, so it is not taken for a kept picture.
        PictureFile.Write(new Texture(2, 3), file);
        Assert.Equal(3, (await Load("https://example.org/b.png", File.ReadAllBytes(file)))!.Height);
        // The answer is empty this time, so the picture can only come from the file kept by the
        // call before.
        Assert.Equal(3, (await Load("https://example.org/b.png", []))!.Height);

        static Task<Texture?> Load(string address, byte[] answer)
        {
            Web.Carrier = () => new Answer(answer);
            return PictureCache.Load(address);
        }
    }

    /// <summary>
    /// Starts the game if there is no GameManager yet; otherwise loading the Consent scene again
    /// stands for the next start, with the preferences kept.
    /// </summary>
    private static void Launch()
    {
        Scenes.Load("Consent");
        if (!GameManager.instance)
            Startup.Launch();
        Frames(30);
    }

    private static void Click(string text)
    {
        // The pointer has to be on the text before the button goes down. The 30 frames afterwards
        // give a change of scene half a second to finish.
        Input.Push(InputEvent.Move(RectTransform.Of(ScreenText.Find(text)!).WorldRect.Center, Vector2.Zero));
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        Frames(30);
    }

    private static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Loop.Frame(1 / 60.0);
    }

    /// <summary>
    /// Answers whatever is asked with the given bytes and the default status 200, so no request
    /// leaves the machine.
    /// </summary>
    private sealed class Answer(byte[] bytes) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(bytes) });
    }
}
