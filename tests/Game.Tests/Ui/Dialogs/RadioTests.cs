/*
 * Checks the radio messages of a match: the pace of the letters, when the panel closes, where
 * lines break, and which face and mouth are shown. The constructor makes the dialog screen and
 * lets two frames pass before the tests use IngameDialog. Messages go in through PrintActorText
 * and HideAfter, and the tests step the frames and read the text, the panel or the pose. The tests
 * of mouths and of the face database need no message and ask the poses directly.
 */
namespace Game.Tests;

public class RadioTests : GameScreen
{
    private const double frame = 0.01;

    public RadioTests()
    {
        Content.Load<Template>("screens/match/dialog")!.Make();
        Frames(2);
    }

    [Fact]
    public void A_voice_pauses_where_a_sentence_ends_and_skips_marks()
    {
        IngameDialog.PrintActorText("P ADVISOR", "Hi. <b>Go!");
        var text = IngameDialog.instance!.text!;
        // Seconds from the call to each new letter.
        var times = new List<double>();
        // Runs until ten letters have come and printing is over; the limit of four seconds keeps a
        // text that hangs from looping forever.
        for (var time = frame; time < 4 && (times.Count < 10 || IngameDialog.instance.isPrintingText); time += frame)
        {
            Loop.Frame(frame);
            // Several letters can come in one frame, and each of them gets that frame's time.
            while (times.Count < text.Value.Length)
                times.Add(time);
        }
        // Ten letters, since the marks count in Value too. After the full stop at 0.86 the next
        // one waits half a second, until 1.36, while the marks hardly slow the words that follow.
        double[] expected = [0.7, 0.83, 0.86, 1.36, 1.39, 1.39, 1.42, 1.42, 1.45, 1.48];
        Assert.Equal(10, times.Count);
        for (var i = 0; i < expected.Length; i++)
            Assert.InRange(times[i], expected[i] - 0.02, expected[i] + 0.12);
        Assert.Equal(("HQ", false), (IngameDialog.instance.title!.Value, IngameDialog.instance.actor!.IsTalking()));
    }

    [Fact]
    public void Who_speaks_again_keeps_the_radio_open()
    {
        IngameDialog.PrintActorText("p gal", "One", "EYES");
        IngameDialog.HideAfter(1);
        Frames(30);
        // Comes before the first HideAfter runs out and cancels it, so the panel is still open
        // ninety frames after that call.
        IngameDialog.PrintActorText("p gal", "Two");
        Frames(60);
        Assert.True(IngameDialog.instance!.dialogContainer!.IsActive);
        IngameDialog.HideAfter(0.2f);
        Frames(30);
        Assert.False(IngameDialog.instance.dialogContainer.IsActive);
    }

    [Fact]
    public void Long_lines_break_where_they_will_stand_in_both_scripts()
    {
        var field = IngameDialog.instance!.text!;
        foreach (var said in new[] { "Today's operation is supported by a recon operator who sees everything that moves out there.", "今天的行动由一名侦察员支援，外面的一举一动都逃不过她的眼睛，所以请随时留意她的报告，祝各位好运。" })
        {
            var broken = DialogPlayerBase.FormatLineText(said, field);
            field.Value = broken;
            // The field adds no break of its own: its lines are exactly those that the inserted
            // breaks make.
            Assert.Equal(broken.Count(letter => letter == '\n') + 1, field.Lines.Count);
            Assert.InRange(field.Lines.Count, 2, 3);
            // A break may take the place of a blank, so both are left out before the texts are
            // compared; no letter may be lost.
            Assert.Equal(said.Replace(" ", ""), broken.Replace(" ", "").Replace("\n", ""));
        }
    }

    [Theory]
    [InlineData(2, true, new[] { 1 })]
    [InlineData(3, false, new[] { 0, 1, 2 })]
    [InlineData(4, true, new[] { 1, 2, 3 })]
    public void No_mouth_comes_twice_running_and_the_closed_one_never_in_a_word(int count, bool firstIsIdle, int[] seen)
    {
        var mouths = Enumerable.Range(0, count).Select(_ => new Sprite(new Texture(1, 1))).ToArray();
        var pose = new SpriteActorDatabase.Pose { talkOverlaySprites = mouths, firstTalkFrameIsIdle = firstIsIdle };
        // The list fixes the sixty random draws; without it, the two checks below would each draw
        // anew.
        var shown = Enumerable.Range(0, 60).Select(_ => Array.IndexOf(mouths, pose.GetRandomTalkFrame()!)).ToList();
        Assert.Equal(seen, shown.Distinct().Order());
        // With a closed first mouth, two sprites leave one to talk with, so there alone a repeat
        // is allowed.
        Assert.True(seen.Length == 1 || shown.Zip(shown.Skip(1)).All(pair => pair.First != pair.Second));
    }

    [Fact]
    public void Whoever_is_unknown_gets_the_first_face_of_those_asked()
    {
        var own = new SceneObject("own").Add<SpriteActorDatabase>();
        own.poses = [new() { name = "Captain" }];
        own.InitializeRuntimeData();
        // The list asked has no such name, so its own first pose is given.
        Assert.Equal("Captain", SpriteActorDatabase.GetSpritePoseFromDatabase([own], "nobody")!.name);
        // This pose is not in the list asked, yet it is found elsewhere, and capital letters make
        // no difference.
        Assert.Equal("p gal", SpriteActorDatabase.GetSpritePoseFromDatabase([own], "P Gal")!.name);
        Assert.Equal("p talon", SpriteActorDatabase.GetSpritePose("nobody")!.name);
    }

    [Fact]
    public void Soldiers_have_their_portraits_taken_anew_in_each_match()
    {
        var pose = SpriteActorDatabase.GetSpritePose("p runtime blue")!;
        IngameDialog.PrintActorText("p runtime blue", "One");
        Frames(60);
        var first = pose.baseSprite;
        Assert.NotNull(first);
        // The pose outlives the generator and still holds the old picture, so the next message has
        // to replace it, not merely find it filled.
        RuntimePortraitGenerator.instance!.Object.DestroyNow();       // as the end of a match does
        IngameDialog.PrintActorText("p runtime blue", "Two");
        Frames(60);
        Assert.NotSame(first, pose.baseSprite);
        Assert.NotNull(pose.baseSprite);
    }

    /// <summary>
    /// No message is printed first, so the portrait has to be made at the moment a script asks for
    /// it.
    /// </summary>
    [Fact]
    public void Scripts_see_the_face_of_a_side_that_has_not_spoken_yet() => Assert.NotNull(WPortraitGeneratorProxy.GetTeamActorPortraitSprite(WTeam.Red));
}
