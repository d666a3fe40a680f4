namespace Game;

/// <summary>
/// Shares out the screen among the markers that show the way to places, so that they cover neither each other nor a panel. In each frame the panels
/// reserve their space first, then each marker that needs some. The middle third is kept free for the battle.
/// </summary>
public sealed class SignRoom
{
    /// <summary>
    /// Sizes in units of the canvas: the steps in which free space is searched for, the gap beside the minimap, and the width of the instruments
    /// around a pilot's sight. MIDDLE is the share of the screen that is kept free for the battle.
    /// </summary>
    private const float STEP = 12, MIDDLE = 1 / 3f, GAP = 13, INSTRUMENTS = 620;

    private readonly List<Rect> taken = [];
    private float unit = 1;
    private Vector2 middle;

    /// <summary>How many more markers may show their names in this frame. Nobody reads more than two at a time.</summary>
    public int TextsLeft { get; set; }
    /// <summary>
    /// How many more markers may be shown at the edge of the screen in this frame. Other places behind the player are only on the map.
    /// </summary>
    public int TurnsLeft { get; set; }

    /// <summary>Begins a new frame, in which only the panels have reserved space so far.</summary>
    /// <param name="pixels">Pixels for one unit of the markers' canvas.</param>
    /// <param name="isBagSeen">Whether the list of the player's weapons is shown.</param>
    public void Clear(float pixels, bool isBagSeen)
    {
        unit = pixels;
        TextsLeft = TurnsLeft = 2;
        taken.Clear();
        var (width, height) = (Window.Width / unit, Window.Height / unit);
        Take(0, height - MinimapUi.Reach.Y - GAP, MinimapUi.Reach.X + GAP, MinimapUi.Reach.Y + GAP);
        Take(0, 0, 300, 206);                   // health and what comes above it
        if (IngameDialog.instance is { IsAlive: true, isVisible: true })
            Take(0, 206, 500, 120);
        Take(width - 300, 0, 300, 110);         // rounds
        if (isBagSeen)
            Take(width - 200, 0, 200, 304);
        Take(width - 190, height - 52, 190, 52);
        Take(width / 2 - 330, height - 136, 660, 136);
        if (IngameUi.Player is { IsAlive: true, seat: { IsAlive: true } seat } && VehicleUi.WarningOf(seat.vehicle).Length > 0)
            Take(width / 2 - 130, height - 194, 260, 58);       // the warning, and what helps against the threat
        if (VehicleUi.instance is { IsAlive: true, TellsPilot: true })
            Take(width / 2 - 388, 186, 776, 28);                // the pilot's keys
        middle = new Vector2(width, height) * MIDDLE;
        if (IngameUi.Player is { IsAlive: true, seat: { IsAlive: true, hud.IsAlive: true, type: not Seat.Type.FreelookArmed } })
        {
            middle.X = MathF.Max(middle.X, INSTRUMENTS);
            Take((width - middle.X) / 2, (height - middle.Y) / 2, middle.X, middle.Y);
        }

        void Take(float x, float y, float wide, float high) => taken.Add(new Rect(x * unit, y * unit, wide * unit, high * unit));
    }

    public bool IsInMiddle(Vector2 place) =>
        MathF.Abs(place.X - Window.Width / 2f) < middle.X * unit / 2 && MathF.Abs(place.Y - Window.Height / 2f) < middle.Y * unit / 2;

    /// <summary>Reserves a rectangle for a marker. Returns false if part of it is taken or outside the screen.</summary>
    /// <param name="size">In units of the canvas.</param>
    public bool Take(Vector2 middle, Vector2 size)
    {
        var wanted = Around(middle, size);
        if (wanted.X < 0 || wanted.Y < 0 || wanted.Right > Window.Width || wanted.Top > Window.Height || !IsFree(wanted))
            return false;
        taken.Add(wanted);
        return true;
    }

    /// <summary>Moves a marker to the next free place along the edge of the screen at which it stands.</summary>
    /// <returns>False if panels take up the whole edge.</returns>
    public bool SlideAlongEdge(ref Vector2 place, Vector2 size)
    {
        var isBeside = MathF.Min(place.X, Window.Width - place.X) < MathF.Min(place.Y, Window.Height - place.Y);
        return Slide(ref place, size, isBeside ? Vector2.UnitY : Vector2.UnitX);
    }

    /// <summary>Moves a marker to the next free place along a line, on either side. Returns false if there is none.</summary>
    public bool Slide(ref Vector2 place, Vector2 size, Vector2 along)
    {
        var reach = Vector2.Dot(along, new Vector2(Window.Width, Window.Height));
        for (var way = 0f; way < reach; way += STEP * unit)
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
                if (Take(place + along * way * side, size))
                {
                    place += along * way * side;
                    return true;
                }
        return false;
    }

    private Rect Around(Vector2 middle, Vector2 size) => new(middle.X - size.X * unit / 2, middle.Y - size.Y * unit / 2, size.X * unit, size.Y * unit);

    private bool IsFree(Rect wanted)
    {
        foreach (var other in taken)
            if (wanted.Overlaps(other))
                return false;
        return true;
    }
}
