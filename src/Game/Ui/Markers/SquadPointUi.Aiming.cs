/*
 * While the screen is open, OnLateFrame calls ShowPoints or ShowTarget, depending on the kind of
 * order. Each stores its pick in aimPoint or aimActor, which GetAimingAtPoint and GetAttackTarget
 * hand out, and lays the one shared selector around it through Frame. While the last choice
 * flashes, the pick is kept and only drawn again, so turning the camera cannot change it.
 */
namespace Game;

/// <summary>Finds the place or enemy that the player points at, and puts a frame around it.</summary>
public sealed partial class SquadPointUi
{
    private const float AIM_AT_DOT = 0.95f, TARGET_SELECTION_CAMERA_FOV_MULTIPLIER = 0.2f, TARGET_SELECTION_MAX_CENTER_DISTANCE_BONUS = 50;
    private const float TARGET_SELECTION_VEHICLE_DISTANCE_BONUS = 50, MIN_TARGET_VIEWPORT_SIZE = 0.03f, FULL_SIZE_DISTANCE = 5, SMALL_SIZE_DISTANCE = 35;

    private void ShowPoints(Camera camera, float scale, bool isFlashing)
    {
        if (!isFlashing)
            aimPoint = null;
        // Starting at the limit means that a place must lie within about 18 degrees of the line of
        // sight (cosine 0.95) to be picked at all. After that the one nearest that line wins.
        var best = AIM_AT_DOT;
        // Places can be destroyed while they are still listed, and the loop below reads their
        // transforms, so they have to go first.
        points.RemoveAll(static point => !point);
        foreach (var point in points)
        {
            var way = point.Transform.Position - camera.Transform.Position;
            var (distance, dot) = (way.Length(), Vector3.Dot(camera.Transform.Forward, way.Normalized()));
            // A dot of 0 or less lies beside or behind the camera, where a projected position
            // would be meaningless. During a flash all icons but the chosen one are hidden.
            var isSeen = point.IsActiveAndEnabled && distance < point.maxIssueDistance && dot > 0 && (!isFlashing || point == aimPoint);
            point.image!.Enabled = isSeen;
            if (!isSeen)
                continue;
            point.image.Transform.Position = camera.WorldToScreen(point.Transform.Position) with { Z = 0 };
            point.image.Transform.LocalScale = new Vector3(scale * SizeAt(distance));
            if (!isFlashing && dot > best)
                (aimPoint, best) = (point, dot);
        }
        pointSelector!.SetActive(aimPoint);
        targetSelector!.SetActive(false);
        selectorLabel!.Object.SetActive(true);
        // With both anchors in one corner the frame has a fixed size and is moved by its position.
        // ShowTarget stretches the same frame between anchors, so this must be set anew here.
        Frame(Vector2.Zero, Vector2.Zero, new Vector2(SELECTOR_HEIGHT));
        selector!.Transform.Position = aimPoint ? aimPoint.image!.Transform.Position : new Vector3(Window.Width / 2, Window.Height / 2, 0);
        selector.Transform.LocalScale = aimPoint ? aimPoint.image!.Transform.LocalScale : new Vector3(scale);
        // Dividing by the selector's scale cancels SizeAt: at 0.6 the label gets 1 / 0.6, about
        // 1.67. The floor of 0.01 prevents a division by zero when the scale is 0.
        selectorLabel.Transform.LocalScale = new Vector3(scale / MathF.Max(selector.Transform.LocalScale.X, 0.01f));     // far places have smaller icons, but not smaller texts
        if (!isFlashing)
            selectorLabel.Value = aimPoint ? aimPoint.ToString() : defaultText;
    }

    /// <summary>
    /// Falls evenly from 1 at a distance of 5 or less to 0.6 at 35 or more; at 20 it is 1 - 0.4 *
    /// 0.5 = 0.8.
    /// </summary>
    internal static float SizeAt(float distance) =>
        1 - 0.4f * Math.Clamp((distance - FULL_SIZE_DISTANCE) / (SMALL_SIZE_DISTANCE - FULL_SIZE_DISTANCE), 0, 1);

    private void ShowTarget(Camera camera, float scale, bool isFlashing)
    {
        if (!isFlashing)
            aimActor = ChooseTarget(camera);
        pointSelector!.SetActive(false);
        targetSelector!.SetActive(aimActor);
        selectorLabel!.Object.SetActive(aimActor);
        selector!.Transform.LocalScale = new Vector3(scale);
        selectorLabel.Transform.LocalScale = Vector3.One;
        if (!aimActor)
            return;
        targetSelector.Get<Image>()!.Color = ColorScheme.SignColor(aimActor.team);
        var vehicle = aimActor.seat ? aimActor.seat.vehicle : null;
        selectorLabel.Value = $"{GameManager.Localized("攻击", "ATTACK")} {(vehicle ? multiLangConst.GetValue(vehicle.name) : GameManager.Localized("士兵", "SOLDIER"))}";
        // Half the width and height of the frame, in world units. A vehicle gets a square at least
        // 3 wide, and a fallen soldier is tested before his stance because he no longer fills its
        // shape.
        var extent = vehicle ? new Vector2(MathF.Max(vehicle.avoidanceSize.X, 3) / 2) : aimActor.fallenOver ? new(0.7f) : aimActor.stance switch
        {
            Actor.Stance.Stand => new(0.35f, 0.95f),
            Actor.Stance.Crouch => new(0.4f, 0.6f),
            _ => new Vector2(0.75f, 0.35f),
        };
        var place = PlaceOf(aimActor);
        var middle = OnPicture(place);
        // Stepping along the camera's own axes gives a corner that faces the viewer, so the frame
        // shrinks with distance and does not depend on how the target is turned.
        var corner = OnPicture(place + camera.Transform.Right * extent.X + camera.Transform.Up * extent.Y);
        // Keeps far targets visible. The height is multiplied by the aspect ratio so that the
        // smallest frame is square in pixels: at 1920 by 1080 each half is about 58 pixels.
        var half = Vector2.Max(Vector2.Abs(corner - middle), new Vector2(1, (float)Window.Width / Window.Height) * MIN_TARGET_VIEWPORT_SIZE);
        Frame(middle - half, middle + half, Vector2.Zero);
        // ShowPoints moves the selector by its position; without this reset that offset would
        // remain and shift the frame off its anchors.
        selector.AnchoredPosition = Vector2.Zero;

        Vector2 OnPicture(Vector3 world) => camera.WorldToViewport(world) is var seen ? new(seen.X, seen.Y) : default;
    }

    private void Frame(Vector2 from, Vector2 to, Vector2 size) => (selector!.AnchorMin, selector.AnchorMax, selector.SizeDelta) = (from, to, size);

    private static Vector3 PlaceOf(Actor actor) =>
        actor.seat && actor.seat.vehicle is { IsAlive: true, targetLockPoint: { IsAlive: true } point } ? point.Position : actor.CenterPosition();

    /// <summary>
    /// The enemy that the player points at, near the middle of the screen. If there are several, it is the nearest; those in vehicles and those
    /// closer to the middle count as nearer.
    /// </summary>
    private static Actor? ChooseTarget(Camera camera)
    {
        // The cosine of the widest angle allowed. It follows the field of view, so zooming in
        // narrows it: 60 degrees allow 12 to each side.
        var widest = MathF.Cos(TARGET_SELECTION_CAMERA_FOV_MULTIPLIER * camera.FieldOfView * Maths.DegreesToRadians);
        var (chosen, best) = (default(Actor), float.MaxValue);
        foreach (var enemy in ActorManager.AliveActorsOnTeam(1 - GameManager.PlayerTeam()))
        {
            if (!ActorManager.ActorCanSeePlayer(enemy))
                continue;
            var way = PlaceOf(enemy) - camera.Transform.Position;
            var dot = Vector3.Dot(camera.Transform.Forward, way.Normalized());
            // The lowest score wins. A seated enemy at 120 in the exact middle scores 120 - 50 -
            // 50 = 20 and beats a soldier on foot at 60 near the edge of the cone, who scores
            // almost 60.
            var score = way.Length() - TARGET_SELECTION_MAX_CENTER_DISTANCE_BONUS * Math.Clamp((dot - widest) / (1 - widest), 0, 1)
                - (enemy.seat ? TARGET_SELECTION_VEHICLE_DISTANCE_BONUS : 0);
            if (dot > widest && score < best)
                (chosen, best) = (enemy, score);
        }
        return chosen;
    }
}
