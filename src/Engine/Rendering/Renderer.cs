namespace Engine;

public enum ShadowMode { On, Off, Only }

/// <summary>Something that cameras draw. Renderers share their materials until someone asks for a renderer's own copies.</summary>
public abstract class Renderer : Follower
{
    private static readonly List<Renderer> active = [];
    /// <summary>
    /// For each active renderer, at the same index, a mask of the layers in which it would still be drawn as it was before its last change;
    /// 0 for none. These masks have an array of their own, as each camera searches thousands of them for the few renderers that have
    /// changed.
    /// </summary>
    private static uint[] old = new uint[1024];
    private Material[] materials = [];
    private bool ownsMaterials;
    private uint shownLayer;
    private int slot = -1;
    internal int LastSeen = -10;
    /// <summary>The renderer that stands for this one until it moves or changes; null when none does.</summary>
    private JoinedRenderer? joined;
    /// <summary>The instances in the drawing batches that show the object.</summary>
    internal readonly List<Piece> Pieces = [];

    /// <summary>All renderers that are switched on, except those for which a <see cref="JoinedRenderer"/> stands.</summary>
    internal static List<Renderer> Active => active;

    /// <summary>Whether <see cref="Pieces"/> have to be brought up to date.</summary>
    internal bool IsOld
    {
        get => slot >= 0 && old[slot] != 0;
        set
        {
            if (slot >= 0)
                old[slot] = value ? shownLayer | 1u << Object.Layer : 0;
            else if (value && joined is { IsAlive: true } other)
                (joined, other.IsOld) = (null, true);
        }
    }

    /// <summary>Whether <see cref="Pieces"/> are in no layer, since the last camera that drew could not see them.</summary>
    private protected bool IsLeftOut { get; private set; }

    /// <summary>Whether the object and its shadow are drawn. With <see cref="ShadowMode.Only"/> just the shadow is.</summary>
    public ShadowMode Shadows { get; set { field = value; LooksChanged(); } }
    public bool ReceivesShadows { get; set { field = value; LooksChanged(); } } = true;
    /// <summary>A colour that multiplies those of the materials, for this renderer alone.</summary>
    public Color Tint { get; set { field = value; LooksChanged(); } } = Color.White;

    /// <summary>The box around what is drawn, in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether any camera saw the object or its shadow in this frame or the last.</summary>
    public bool IsSeen => LastSeen >= Clock.Frame - 1;

    /// <summary>A material for each part of the mesh. While none are set these are the ones that the mesh brings. Changing a material changes all things that share it.</summary>
    [Setting(nameof(Replacements))]
    public Material[] SharedMaterials
    {
        get => materials.Length > 0 ? materials : Brought;
        set
        {
            materials = value;
            ownsMaterials = false;
            ShapeChanged();
        }
    }

    public Material? SharedMaterial
    {
        get => SharedMaterials is { Length: > 0 } shared ? shared[0] : null;
        set
        {
            if (value is not null)
                SharedMaterials = [value, .. SharedMaterials.Skip(1)];
        }
    }

    /// <summary>This renderer's own copies of the materials, made at the first call.</summary>
    public Material[] Materials
    {
        get
        {
            if (!ownsMaterials)
            {
                SharedMaterials = [.. SharedMaterials.Select(material => new Material(material))];
                ownsMaterials = true;
            }
            return materials;
        }
        set
        {
            SharedMaterials = value;
            ownsMaterials = true;
        }
    }

    public Material? Material
    {
        get => Materials is { Length: > 0 } own ? own[0] : null;
        set
        {
            if (value is not null)
                Materials = [value, .. SharedMaterials.Skip(1)];
        }
    }

    /// <summary>The materials that were set here, which copies of the object take along; empty while it shows those of its mesh.</summary>
    internal Material[] Replacements => materials;
    private protected virtual Material[] Brought => [];

    /// <summary>The materials for a coarser form of the mesh. It may have fewer parts, or in another order, so each part gets what replaces the same material up close.</summary>
    private protected Material[] ReplacementsFor(Material[] coarse)
    {
        if (Replacements.Length == 0 || Brought is not { Length: > 0 } brought)
            return [];
        var worn = new Material[coarse.Length];
        for (var i = 0; i < worn.Length; i++)
            worn[i] = Array.IndexOf(brought, coarse[i]) is var part and >= 0 && part < Replacements.Length ? Replacements[part] : coarse[i];
        return worn;
    }

    /// <summary>
    /// Called when the mesh or the materials have changed. The old pieces are removed at once, since the object may never be drawn again.
    /// </summary>
    protected virtual void ShapeChanged()
    {
        RemovePieces();
        IsOld = true;
    }

    /// <summary>Called when a mesh that is drawn was changed itself.</summary>
    internal void Refit(bool hasOtherParts)
    {
        if (hasOtherParts)
            ShapeChanged();
        else
            IsOld = true;
    }

    /// <summary>Called when the tint, the shadows or the layer have changed.</summary>
    protected internal virtual void LooksChanged() => IsOld = true;

    /// <summary>Moves what is drawn to where the object is now. Called for each camera that may see it, before that draws.</summary>
    internal virtual void Follow() { }

    /// <summary>Whether <see cref="Follow"/> changes more than this renderer's own pieces, so that nothing else may happen at the same time.</summary>
    private protected virtual bool FollowsAlone => true;

    /// <summary>Whether the picture is sure to show neither the object nor its shadow, even if it is not known exactly where the object is.</summary>
    private protected virtual bool IsOutOfSight(Picture picture) => false;

    /// <summary>
    /// Finds the renderers that must be brought up to date before a camera draws these layers. So the camera that only sees the player's
    /// hands need not update a whole battle.
    /// </summary>
    /// <param name="into">Gets their indices in <see cref="Active"/>.</param>
    internal static void CollectOld(uint layers, List<int> into)
    {
        into.Clear();
        for (var i = 0; i < active.Count; i++)
            if ((old[i] & layers) != 0)
                into.Add(i);
    }

    /// <summary>Brings the renderer's pieces up to date, or hides them until a camera may see them.</summary>
    /// <param name="alone">Whether no other renderer is brought up to date at the same time.</param>
    /// <returns>False when this one can only be brought up to date alone, so that it must wait.</returns>
    internal bool Prepare(Picture picture, bool alone)
    {
        if (!IsOutOfSight(picture))
        {
            if (FollowsAlone != alone)
                return alone;
            Follow();
            return true;
        }
        if (IsLeftOut)
            return true;
        IsLeftOut = true;
        foreach (var piece in Pieces)
            piece.State.Layer = 0;
        return true;
    }

    /// <summary>The meshes that are drawn at close range, with their placements in the world. Meshes that bend are left out.</summary>
    internal virtual IEnumerable<(Mesh Mesh, Matrix4x4 Place, Material[] Materials)> FinestForms() => [];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (joined)
            joined.IsOld = true;
        else
            Enter();
    }

    protected override void OnDisabled()
    {
        joined = null;
        Leave();
        base.OnDisabled();
        RemovePieces();
    }

    internal void RestWith(JoinedRenderer other)
    {
        Leave();
        joined = other;
    }

    /// <summary>Brings the pieces up to date for the <see cref="JoinedRenderer"/> that stands for this renderer.</summary>
    /// <returns>False when this renderer has moved or changed: from now on it stands for itself again.</returns>
    internal bool FollowFor(JoinedRenderer other)
    {
        var rests = joined == other;
        if (!Running)
            return rests;
        if (!rests)
            Enter();
        Follow();
        return rests;
    }

    private void Enter()
    {
        if (slot >= 0)
            return;
        slot = active.Count;
        active.Add(this);
        if (slot == old.Length)
            Array.Resize(ref old, slot * 2);
        ShapeChanged();
    }

    private void Leave()
    {
        if (slot < 0)
            return;
        var last = active[^1];
        (active[slot], old[slot], last.slot) = (last, old[last.slot], slot);
        active.RemoveAt(active.Count - 1);
        slot = -1;
    }

    internal override void OnMoved() => IsOld = true;

    private protected void RemovePieces()
    {
        foreach (var piece in Pieces)
            DrawBatches.Remove(piece);
        Pieces.Clear();
    }

    private protected void WriteLooks(Piece piece)
    {
        piece.Record.Color = Tint.ToVector();
        piece.Record.More = new Vector4(Object.Layer, 0, ReceivesShadows ? 1 : 0, 0);
        piece.Batch.Enter(piece.State.Layer = shownLayer = 1u << Object.Layer);
        IsLeftOut = false;
        piece.State.IsShown = Shadows != ShadowMode.Only;
        piece.State.ThrowsShadow = Shadows != ShadowMode.Off;
    }

    [ResetsStatics]
    private static void Reset()
    {
        foreach (var renderer in active)
            renderer.slot = -1;
        active.Clear();
    }
}
