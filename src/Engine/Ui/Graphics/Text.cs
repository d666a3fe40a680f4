using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Shows a text. Lines break at the width of the widget; tags in the text change colour and weight and insert icons, see
/// <see cref="RichText"/>.
/// </summary>
public sealed class Text : Graphic, ILayoutElement
{
    /// <summary>The copies of the text that form its shadow: by how many pixels each is shifted at small sizes, and how dark it is.</summary>
    private static readonly (Vector2 Place, float Share)[] shadowSteps = [(new(0, -2), 0.35f), (new(-1, -1), 0.4f), (new(1, -1), 0.4f), (new(-1, 1), 0.4f), (new(1, 1), 0.4f)];

    private readonly TextLayout layout = new();
    private string value = "";
    private float size = 18, lineSpacing = 1, minSize, tracking;
    private bool wraps = true, isRich = true, isBold, isCapital;
    private Align alignment = Align.Left;
    private Color shadow;
    private Font? font;
    private Vector2 builtFor;
    private float builtSize, naturalWidth = -1;
    private bool isBuilt;

    /// <summary>Makes a text that ignores the pointer, so that the widget behind it can be clicked.</summary>
    public Text() => RaycastTarget = false;

    [Setting]
    public string Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            this.value = value ?? "";
            Spoil();
        }
    }

    /// <summary>Size of the letters: the height of an em, in units.</summary>
    [Setting] public float Size { get => size; set => Change(ref size, value); }
    /// <summary>The smallest size to which a text that doesn't fit is shrunk; 0 for texts that always keep their size.</summary>
    [Setting] public float MinSize { get => minSize; set => Change(ref minSize, value); }
    [Setting] public float LineSpacing { get => lineSpacing; set => Change(ref lineSpacing, value); }
    /// <summary>Additional space between letters, in ems.</summary>
    [Setting] public float Tracking { get => tracking; set => Change(ref tracking, value); }
    [Setting] public bool Wraps { get => wraps; set => Change(ref wraps, value); }
    [Setting] public bool IsRich { get => isRich; set => Change(ref isRich, value); }
    [Setting] public bool IsBold { get => isBold; set => Change(ref isBold, value); }
    /// <summary>Whether the text is shown in capitals, however it is written.</summary>
    [Setting] public bool IsCapital { get => isCapital; set => Change(ref isCapital, value); }
    [Setting] public Align Alignment { get => alignment; set => Change(ref alignment, value); }
    /// <summary>A soft dark edge, for texts that stand over the world instead of on a panel.</summary>
    [Setting] public Color Shadow { get => shadow; set => Change(ref shadow, value); }
    [Setting] public Font Font { get => font ?? Font.Default; set { font = value; Spoil(); } }

    /// <summary>The lines as they break at the widget's current width.</summary>
    public IReadOnlyList<TextLine> Lines => Layout.Lines;

    public float MinWidth => 0;
    public float PreferredWidth
    {
        get
        {
            if (naturalWidth < 0)
            {
                if (!isBuilt || layout.IsWrapped || builtSize != size)
                    Build(size, new Vector2(float.PositiveInfinity));
                naturalWidth = layout.Width;
            }
            return MathF.Ceiling(naturalWidth);
        }
    }
    public float FlexibleWidth => -1;
    public float MinHeight => 0;
    public float PreferredHeight => value.Length == 0 ? 0 : MathF.Ceiling(Layout.Lines.Count * LineHeight(builtSize));
    public float FlexibleHeight => -1;
    public int LayoutPriority => 0;
    public void CalculateLayoutInputHorizontal() { }
    public void CalculateLayoutInputVertical() { }

    internal TextLayout Layout
    {
        get
        {
            var room = wraps ? RectTransform.Size : RectTransform.Size with { X = float.PositiveInfinity };
            if (isBuilt && (room == builtFor || minSize <= 0 && (room.X == builtFor.X || !layout.IsWrapped && layout.Width <= room.X)))
                return layout;
            Build(size, room);
            while (minSize > 0 && builtSize > minSize && !Fits(RectTransform.Size))
                Build(Math.Max(minSize, builtSize - Math.Max(1, builtSize / 100)), room);       // a script may ask for "as large as it fits"
            return layout;
        }
    }

    /// <summary>Place of the upper left corner of a line.</summary>
    internal Vector2 StartOf(int line, in Rect rect)
    {
        var lines = Layout.Lines;
        var height = LineHeight(builtSize);
        var free = new Vector2(rect.Width - lines[line].Width, rect.Height - lines.Count * height);
        return new Vector2(rect.X + free.X * ((int)alignment % 3 * 0.5f), rect.Top - free.Y * ((int)alignment / 3 * 0.5f) - line * height);
    }

    internal float LineHeight(float em) => em * Engine.Font.LineHeight * lineSpacing;

    internal override void Paint(ScreenMesh mesh, in Rect rect)
    {
        if (value.Length == 0 || Window.Gl is not { } gl)
            return;
        if (shadow.A > 0)
            foreach (var (place, share) in shadowSteps)
                Paint(mesh, gl, rect, place / mesh.PixelsPerUnit * MathF.Max(1, builtSize * mesh.PixelsPerUnit / 20), RichText.Pack(shadow with { A = shadow.A * ShownColor.A * share }), isShadow: true);
        Paint(mesh, gl, rect, default, RichText.Pack(ShownColor), isShadow: false);
    }

    private void Paint(ScreenMesh mesh, GL gl, in Rect rect, Vector2 away, uint own, bool isShadow)
    {
        var glyphs = CollectionsMarshal.AsSpan(Layout.Glyphs);
        var lines = layout.Lines;
        var drawn = Font;
        var pixels = builtSize * mesh.PixelsPerUnit;
        for (var line = 0; line < lines.Count; line++)
        {
            var start = StartOf(line, rect) + away;
            start.Y -= Engine.Font.Baseline * builtSize;
            var end = line + 1 < lines.Count ? lines[line + 1].FirstGlyph : glyphs.Length;
            for (var i = lines[line].FirstGlyph; i < end; i++)
            {
                ref readonly var glyph = ref glyphs[i];
                var place = start + new Vector2(glyph.X, 0);
                if (glyph.Glyph >= 0)
                    mesh.AddGlyph(place, GlyphAtlas.Find(gl, drawn, glyph.Glyph, pixels, isBold || glyph.Look.IsBold), isShadow ? own : ColorOf(glyph.Look, own), glyph.Look.IsItalic);
                else if (!isShadow)
                    PaintIcon(mesh, -1 - glyph.Glyph, place);
            }
        }
    }

    private void PaintIcon(ScreenMesh mesh, int number, Vector2 place)
    {
        if (Styles.Icon(number) is not { } icon)
            return;
        var (area, texture) = (icon.Area, icon.Texture);
        var rect = new Rect(place.X, place.Y - builtSize * 0.15f, builtSize, builtSize);
        mesh.AddPicture(rect, new Rect(area.X / texture.Width, area.Y / texture.Height, area.Width / texture.Width, area.Height / texture.Height), texture, Color.White.WithAlpha(ShownColor.A));
    }

    /// <summary>The colour that a tag gives to a part of the text, with the opacity of the text itself.</summary>
    private static uint ColorOf(TextLook look, uint own) =>
        look.Color == 0 ? own : look.Color & 0xffffff | (look.Color >> 24) * (own >> 24) / 255 << 24;

    private bool Fits(Vector2 room) => layout.Width <= room.X + 0.5f && layout.Lines.Count * LineHeight(builtSize) <= room.Y + 0.5f;

    private void Build(float em, Vector2 room)
    {
        layout.Build(value, Font, em, room.X, isRich, tracking + (isBold ? Engine.Font.BoldWidth * 0.7f : 0), isCapital);
        (isBuilt, builtSize, builtFor) = (true, em, room);
    }

    private void Change<T>(ref T field, T now)
    {
        if (EqualityComparer<T>.Default.Equals(field, now))
            return;
        field = now;
        Spoil();
    }

    private void Spoil()
    {
        isBuilt = false;
        naturalWidth = -1;
        Resize();
    }
}
