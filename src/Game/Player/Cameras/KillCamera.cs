/*
 * Draws one still picture of the killer and shows it on a canvas with his name and what he used.
 * RenderKillCamera puts the target's renderers on a layer, aims the camera and draws once into a
 * texture. Show only fills in the texts and turns the canvas on, so the texture holds whatever was
 * drawn last. OnLateFrame then plays the entrance until the timer started by ShowPicture runs out.
 * The static methods work through the shared instance and do nothing without one.
 */
using System.Numerics;

namespace Game;

/// <summary>Shows the dead player who killed him: a picture of the killer on a splash in his side's colour, with his name.</summary>
public sealed class KillCamera : Component
{
    public const int RENDER_LAYER = 30;
    private const float SPLAT_TURN = 200, SPLAT_ALPHA = 0.95f, BRIGHTER = 0.2f;

    public static KillCamera? instance;

    public Camera? killCamera;
    public Text? killerText, infoText;
    public RawImage? killcamImage, splatImage;
    public Image? panel;
    /// <summary>Signs such as a skull. One of them, chosen at random, is shown beside the killer's name.</summary>
    public Sprite[] ChangeImage = [];
    public Image? ShowImage;
    [State] public RenderTexture? renderTexture;
    private TimedAction splatAnimationAction = new(0.6f);
    private Canvas canvas = null!;
    private readonly List<Renderer> renderers = [];
    private readonly List<int> layers = [];

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        // A window 1080 pixels high gives 540, rounded up to 1024.
        var side = SideFor(Window.Height);
        killCamera!.Aspect = 1;
        // Disabled, the camera draws only when TakePicture calls Render.
        killCamera.Enabled = false;
        killcamImage!.Texture = killCamera.Target = renderTexture = new RenderTexture(side, side);
        canvas.Enabled = false;
    }

    public static bool IsShown => instance && instance.canvas.Enabled;

    /// <summary>The width and height in pixels of the killer's picture, so that it looks sharp in a window of this height.</summary>
    internal static int SideFor(int windowHeight) => (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(windowHeight / 2, 1));

    /// <summary>Takes the killer's picture, with the vehicle in which he sits.</summary>
    public static void RenderKillCamera(Actor target)
    {
        if (instance)
            instance.TakePicture(target);
    }

    private void TakePicture(Actor target)
    {
        // A weapon hidden because of distance would be missing from the picture, so it is shown
        // until the drawing is done.
        var culled = target.distanceCull && target.activeWeapon ? target.activeWeapon : null;
        if (culled)
            culled.Show();
        var root = target.seat && target.seat.vehicle ? target.seat.vehicle.Object : target.Object;
        renderers.Clear();
        root.CollectInChildren(renderers);
        if (target.Arrow)
            renderers.RemoveAll(renderer => renderer.Transform.IsBelow(target.Arrow.Transform));
        // layers[i] belongs to renderers[i], so neither list may change between here and the loop
        // that puts the layers back after Render.
        layers.Clear();
        foreach (var renderer in renderers)
        {
            layers.Add(renderer.Object.Layer);
            renderer.Object.Layer = RENDER_LAYER;
        }
        Aim(target, BoundsOf(target.ragdoll.IsRagdoll() ? target.ragdoll.ragdollObject : root));
        killCamera!.Render();
        if (culled)
            culled.Hide();
        for (var i = 0; i < renderers.Count; i++)
            renderers[i].Object.Layer = layers[i];
    }

    /// <summary>
    /// Joins the boxes of all colliders below the root. A box of zeros is skipped, as it would
    /// stretch the result to the world's origin. If no box counts, the result is a point at the
    /// root.
    /// </summary>
    private static Bounds BoundsOf(SceneObject root)
    {
        var bounds = Bounds.Empty;
        foreach (var collider in root.GetAllInChildren<Collider>())
            if (collider.Bounds is var own && own != default)
                bounds = bounds.With(own);
        return bounds.Min.X > bounds.Max.X ? new Bounds(root.Transform.Position, root.Transform.Position) : bounds;
    }

    private void Aim(Actor target, in Bounds bounds)
    {
        var victim = IngameUi.Player;
        var way = (bounds.Center - (victim ? victim.CenterPosition() : Vector3.Zero)).Normalized();
        var flat = way.ToGround().Normalized();
        // Flattens the view from victim to killer: a killer 45 degrees above is seen at an upward
        // slope of only about 12.
        var look = (way + 2.5f * flat).Normalized();
        // Twice the longest side. For a standing man 2 metres tall, size is 4, distance 1.4 and
        // lift 0.7; a field of view of 60 degrees then doubles the distance to 2.8.
        var size = 2 * MathF.Max(bounds.Size.X, MathF.Max(bounds.Size.Y, bounds.Size.Z));
        var distance = 0.35f * size;
        var lift = distance * (target.seat || target.ragdoll.IsRagdoll() ? 0.25f : 0.5f);
        // Under a parachute the view points about 63 degrees upward, from twice the usual distance
        // and with a fixed lift.
        if (target.parachuteDeployed)
            (look, lift, distance) = (new Vector3(flat.X, 2, flat.Z).Normalized(), 4, 0.7f * size);
        distance /= MathF.Sin(killCamera!.FieldOfView / 2 * Maths.DegreesToRadians);
        killCamera.Transform.SetParent(null);
        // The camera looks from a little above, with the killer in the middle.
        var place = bounds.Center - look * distance + new Vector3(0, size * 0.1f + lift, 0);
        killCamera.Transform.SetPlace(place, Maths.Look(bounds.Center - place));
    }

    public static Renderer[] GetRenderers(SceneObject parent) => [.. parent.GetAllInChildren<Renderer>()];

    /// <summary>Shows the dead player who has killed him, and what with.</summary>
    /// <param name="info">What the killer used.</param>
    public static void Show(Actor killer, string info)
    {
        if (!instance)
            return;
        instance.killerText!.Value = KillerText(killer.name);
        instance.infoText!.Value = info;
        instance.ShowPicture(ColorScheme.SignColor(killer.team));
    }

    internal static string KillerText(string name) => GameManager.Localized($"被 {name} 擊敗", $"{multiLangConst.GetValue("被 ")} {name}");

    private void ShowPicture(Color side)
    {
        canvas.Enabled = panel!.Enabled = killcamImage!.Enabled = splatImage!.Enabled = true;
        if (ChangeImage.Length > 0)
            ShowImage!.Sprite = Dice.Show.Pick(ChangeImage);
        // Without a sprite the image would be a blank rectangle.
        ShowImage!.Enabled = ShowImage.Sprite is not null;
        splatImage.Transform.LocalAngles = new Vector3(0, 0, Dice.Show.Range(0f, 360f));
        splatImage.Color = Color.Lerp(side, Color.White, BRIGHTER) with { A = SPLAT_ALPHA };
        splatAnimationAction.Start();
    }

    /// <summary>
    /// Shows text alone. The pictures are turned off here because an earlier Show may have left
    /// them on; ShowPicture turns them on again.
    /// </summary>
    public static void ShowSuicide()
    {
        if (!instance)
            return;
        instance.killerText!.Value = multiLangConst.GetValue(GameManager.Localized("哎呦...", "Ouch!..."));
        instance.infoText!.Value = "";
        instance.canvas.Enabled = true;
        instance.panel!.Enabled = instance.killcamImage!.Enabled = instance.splatImage!.Enabled = instance.ShowImage!.Enabled = false;
    }

    public static void Hide()
    {
        if (instance)
            instance.canvas.Enabled = false;
    }

    protected override void OnLateFrame()
    {
        if (splatAnimationAction.Done())
            return;
        var r = splatAnimationAction.Ratio();
        // The picture shrinks from 1.5 to its full size while r goes from 0.15 to 0.65. The splash
        // starts only at r = 0.5 and grows with the square: at 0.75, s is 0.5 and the scale 0.25.
        var near = Math.Clamp(2 * r - 0.3f, 0, 1);
        killcamImage!.Transform.LocalScale = new Vector3(1.5f - 0.5f * near * near);
        var s = Math.Clamp(2 * r - 1, 0, 1);
        splatImage!.Transform.LocalScale = new Vector3(s * s);
        if (s < 1)
            splatImage.Transform.LocalAngles += new Vector3(0, 0, SPLAT_TURN * Clock.FrameTime);
    }

    protected override void OnDestroyed()
    {
        // Aim takes the camera out of its parent, so it would outlive this object if it were not
        // destroyed here.
        if (killCamera)
            killCamera.Object.Destroy();
    }
}
