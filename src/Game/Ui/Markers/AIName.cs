namespace Game;

/// <summary>
/// Shows a nearby soldier's name above him, in the colour of his side. Whatever hides the soldier from the player hides his name, too.
/// </summary>
public sealed class AIName : Component
{
    /// <summary>
    /// Sizes in units of the canvas: the height of a name, how far it can be raised at most, the steps in which it is raised to find free
    /// space, and the gap beside it. LIFT_SPEED is in units a second; PALE is the opacity of a name in front of the player's sights.
    /// </summary>
    private const float LINE = 17, HIGHEST = 40, STEP = 4, GAP = 8, LIFT_SPEED = 100, PALE = 0.35f;
    private static readonly List<AIName> all = [];

    /// <summary>Distance in metres up to which the soldier's name is shown.</summary>
    public float range = 25;
    public Template? sign;
    /// <summary>The widget that holds the name; null puts it among the markers of <see cref="ArrowsManager"/>.</summary>
    public RectTransform? nameParent;
    private Actor actor = null!;
    private Text? label;
    private FadingSign fading = null!;
    private float distance, lift;

    protected override void OnCreated() => actor = GetInParents<Actor>(includeInactive: true)!;
    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled()
    {
        all.Remove(this);
        if (label)
            label.Object.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        if (label)
            label.Object.Destroy();
    }

    /// <summary>Places the names of all soldiers in view, the nearest first.</summary>
    internal static void PlaceAll(Camera camera, SignRoom room)
    {
        foreach (var name in all)
            name.Measure(camera);
        all.Sort(static (a, b) => a.distance.CompareTo(b.distance));
        foreach (var name in all)
            if (name.distance < float.MaxValue)
                name.Place(camera, room);
    }

    private void Measure(Camera camera)
    {
        var way = Transform.Position - camera.Transform.Position;
        var isNear = way.LengthSquared() < range * range && Vector3.Dot(way, camera.Transform.Forward) > 0 && (label || MakeSign());
        distance = isNear ? way.Length() : float.MaxValue;
        if (label)
            label.Object.SetActive(isNear);
    }

    private void Place(Camera camera, SignRoom room)
    {
        if (label!.Value != actor.name)     // missions give their men other names after they were made
            label.Value = actor.name;
        var unit = label.RectTransform.Canvas!.ScaleFactor;
        var place = camera.WorldToScreen(Transform.Position).AsVector2();
        if (ActorManager.ActorCanSeePlayer(actor) && FindRoom(place, unit, room) is var free and >= 0)
        {
            lift = fading.IsAwake ? Maths.MoveTowards(lift, free, LIFT_SPEED * Clock.FrameTime) : free;
            fading.Wake();
        }
        var isBeforeSights = IngameUi.Player is { IsAlive: true } player && player.IsAiming() && room.IsInMiddle(place);
        label.Color = label.Color with { A = isBeforeSights ? PALE : 1 };
        label.Transform.Position = new Vector3(place + new Vector2(0, lift * unit), 0);
    }

    /// <summary>How far a name has to be raised to stand above those of nearer soldiers; −1 when that would be too high.</summary>
    private float FindRoom(Vector2 place, float unit, SignRoom room)
    {
        for (var height = 0f; height <= HIGHEST; height += STEP)
            if (room.Take(place + new Vector2(0, (height + LINE / 2) * unit), new Vector2(label!.PreferredWidth + GAP, LINE)))
                return height;
        return -1;
    }

    /// <summary>
    /// Makes the text with the name when it is first needed. Returns false while the canvas for it does not exist: the screens of a match
    /// are made after its level.
    /// </summary>
    private bool MakeSign()
    {
        if (!nameParent && ArrowsManager.ins)
            nameParent = RectTransform.Of(ArrowsManager.ins.Object);
        if (!nameParent || sign is null)
            return false;
        label = sign.Make(nameParent.Object).Get<Text>()!;
        label.Color = ColorScheme.SignColor(actor.team);
        fading = label.Get<FadingSign>()!;
        return true;
    }

    [ResetsStatics]
    private static void Reset() => all.Clear();
}
