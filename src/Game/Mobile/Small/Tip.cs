namespace Game;

/// <summary>
/// Tells the player that this version of the game is out of date, for as long as the online services report it, and links to the newer one.
/// </summary>
public sealed class Tip : Component
{
    public SceneObject? bg;
    public Button? Sure;
    public Text? TipWord;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        Sure!.Clicked += SureBtn;
    }

    protected override void OnFrame()
    {
        bg.Switch(RunForever.ins.VersionOut);
        if (RunForever.ins.VersionOut)
            TipWord!.Value = RunForever.ins.TipWord;
    }

    public void SureBtn()
    {
        Log.Trace("7777");
        if (RunForever.ins.Url.Length > 0)
            Browser.Open(RunForever.ins.Url);
        Window.AskToClose();
    }
}
