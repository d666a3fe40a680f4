/*
 * PlayAn shows the latest instance's icon, grows it to 1.5 times its size, then shrinks it to
 * nothing and hides it.
 */
namespace Game;

/// <summary>Makes an icon pop up at a kill or a death.</summary>
public sealed class JSDH : Component
{
    private const float GROW = 0.5f, SHRINK = 0.1f, LARGE = 1.5f;

    private static JSDH? instance;

    public Image? AA;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        AA!.Enabled = false;
    }

    public static void PlayAn()
    {
        if (!instance)
            return;
        var sign = instance.AA!;
        sign.Enabled = true;
        // The last run left the scale at zero, so growth has to start from one again.
        sign.Transform.LocalScale = Vector3.One;
        Tween.Scale(sign, new Vector3(LARGE), GROW).InGameTime().Then(() =>
            Tween.Scale(sign, Vector3.Zero, SHRINK).InGameTime().Then(() => sign.Enabled = false));
    }
}
