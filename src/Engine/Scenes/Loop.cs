namespace Engine;

/// <summary>The stages of a frame. Each part of the engine adds its work to one of them, with <see cref="Loop.On"/>.</summary>
public enum Stage
{
    /// <summary>Window events become input state.</summary>
    Events,
    /// <summary>Pointer events reach the widgets.</summary>
    Pointer,
    /// <summary>Touches on the screen press the game's controls.</summary>
    Touch,
    /// <summary>One physics step of the bodies.</summary>
    Simulate,
    /// <summary>Components are told of the collisions and triggers of a physics step.</summary>
    Contacts,
    /// <summary>Animations pose the bodies.</summary>
    Animate,
    /// <summary>Events in animations call their methods.</summary>
    AnimationEvents,
    /// <summary>Work that all cores can share, after everything has moved for this frame. It is added to <see cref="Loop.Shared"/>.</summary>
    Share,
    /// <summary>All other work after everything has moved: particles, sound, paths found.</summary>
    AfterLate,
    /// <summary>All cameras draw, and raise their events before and after that.</summary>
    Draw,
    /// <summary>Canvases are laid out and drawn over what the cameras have drawn.</summary>
    DrawUi,
    /// <summary>The overlay of simple lines is drawn, then the frame is shown.</summary>
    Present,
}

/// <summary>Runs the frames of the game: calls the work of all stages in their order.</summary>
public static class Loop
{
    private static readonly List<(int Order, Action Work)>[] stages = new List<(int, Action)>[Enum.GetValues<Stage>().Length];

    /// <summary>Work of several parts of the engine that all cores do together, at the end of <see cref="Stage.Share"/>.</summary>
    internal static JointWork Shared { get; } = new();

    /// <summary>Whether cameras draw. It is off while nobody looks; everything else goes on.</summary>
    public static bool DrawsPictures { get; set; } = true;

    public static void Frame(double elapsed)
    {
        Clock.BeginFrame(elapsed);
        Scenes.Change();
        ComponentCalls.StartNew();
        Run(Stage.Events);
        Run(Stage.Pointer);
        Run(Stage.Touch);

        while (Clock.BeginStep())
        {
            ComponentCalls.CallPhysicsSteps();
            Run(Stage.Simulate);
            Run(Stage.Contacts);
            Routines.ResumeAfterStep();
            Clock.EndStep();
        }

        ComponentCalls.CallFrames();
        DelayedCalls.RunDue();
        Routines.ResumeInFrame();

        Run(Stage.Animate);
        Run(Stage.AnimationEvents);

        ComponentCalls.CallLateFrames();
        Run(Stage.Share);
        Shared.DoAll();
        Run(Stage.AfterLate);
        Destruction.Run();

        if (DrawsPictures)
            Run(Stage.Draw);
        Run(Stage.DrawUi);
        Run(Stage.Present);

        Routines.ResumeAtEndOfFrame();
        Destruction.Run();
    }

    /// <summary>Adds work to a stage. Work with a lower order number is done first, equal ones in the order in which they were added.</summary>
    public static void On(Stage stage, Action work, int order = 0)
    {
        var list = stages[(int)stage] ??= [];
        var at = list.FindIndex(entry => entry.Order > order);
        list.Insert(at < 0 ? list.Count : at, (order, work));
    }

    public static void Off(Stage stage, Action work) => stages[(int)stage]?.RemoveAll(entry => entry.Work == work);

    private static void Run(Stage stage)
    {
        if (stages[(int)stage] is not { } list)
            return;
        for (var i = 0; i < list.Count; i++)
        {
            try
            {
                list[i].Work();
            }
            catch (Exception failure)
            {
                Log.Failure($"Frame, {stage}", failure);
            }
        }
    }

    [ResetsStatics]
    private static void Reset()
    {
        Array.Clear(stages);
        DrawsPictures = true;
    }
}
