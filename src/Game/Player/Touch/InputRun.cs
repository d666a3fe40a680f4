namespace Game;

/// <summary>The touch button for running: the player runs until it is pressed again, or until he fires.</summary>
public sealed class InputRun : TouchToggle
{
    public static InputRun? ins;

    public SceneObject? img_active, img_active2, img_no_active, img_no_active2;
    /// <summary>A second button that does the same.</summary>
    public SceneObject? runUI;

    public static bool IsPressed { get => ins && ins.isPressed; set => Set(ins, value); }

    protected override int AdPlace => ConfigDyncmicClient.ins.EnableADBattleUIRun;

    public void ForceEndStare() => Switch(false);

    protected override void OnCreated()
    {
        ins = this;
        Switch(false);
    }

    protected override void Switch(bool on)
    {
        base.Switch(on);
        Set(runUI ? runUI.Get<InputRun>() : null, on);
        foreach (var (image, shown) in new[] { (img_active, on), (img_active2, on), (img_no_active, !on), (img_no_active2, !on) })
            image.Switch(shown);
    }
}
