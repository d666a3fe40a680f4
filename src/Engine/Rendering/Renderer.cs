namespace Engine;

public enum ShadowMode { On, Off, Only }

/// <summary>
/// Base of all components that draw something for the cameras. Renderers share their materials until code asks for a renderer's own copies.
/// </summary>
public abstract class Renderer : Follower
{
    private static readonly List<Renderer> active = [];
    /// <summary>
    /// Marks the renderers that have changed since they were last drawn: for each active renderer, at the same index, a mask of the layers
    /// that show or will show it; 0 if nothing has changed. The masks have an array of their own, because each camera searches thousands of
    /// them.
    /// </summary>
    private static uint[] old = new uint[1024];
    private Material[] materials = [];
    /// <summary>The copies that were made for this renderer alone.</summary>
    private Material[] own = [];
    private uint shownLayer;
    private int slot = -1;
    internal int LastSeen = -10;
    /// <summary>The joined renderer that replaces this one until it moves or changes; null if there is none.</summary>
    private JoinedRenderer? joined;
    /// <summary>The entries in the drawing batches that draw the object.</summary>
    internal readonly List<Piece> Pieces = [];

    /// <summary>All enabled renderers, except those that a <see cref="JoinedRenderer"/> currently replaces.</summary>
    internal static List<Renderer> Active => active;

    /// <summary>Whether <see cref="Pieces"/> are out of date.</summary>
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

    /// <summary>Whether <see cref="Pieces"/> are hidden, because the last camera that drew could not see them.</summary>
    private protected bool IsLeftOut { get; private set; }

    /// <summary>Whether the object and its shadow are drawn; with <see cref="ShadowMode.Only"/>, just the shadow.</summary>
    public ShadowMode Shadows { get; set { field = value; LooksChanged(); } }
    public bool ReceivesShadows { get; set { field = value; LooksChanged(); } } = true;
    /// <summary>A colour by which the colours of the materials are multiplied, for this renderer alone.</summary>
    public Color Tint { get; set { field = value; LooksChanged(); } } = Color.White;

    /// <summary>The box around what is drawn, in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether any camera saw the object or its shadow in this frame or the last.</summary>
    public bool IsSeen => LastSeen >= Clock.Frame - 1;

    /// <summary>
    /// The materials, one for each part of the mesh. If none are set, the mesh's own are used. Changing a material affects every object that
    /// shares it.
    /// </summary>
    [Setting(nameof(Replacements))]
    public Material[] SharedMaterials
    {
        get => materials.Length > 0 ? materials : Brought;
        set
        {
            materials = value;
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

    /// <summary>This renderer's own copies of the materials. They are made when this is first read, and again for materials that were set since.</summary>
    public Material[] Materials
    {
        get
        {
            if (!SharedMaterials.AsSpan().SequenceEqual(own))
                SharedMaterials = own = [.. SharedMaterials.Select(material => own.Contains(material) ? material : new Material(material))];
            return own;
        }
    }

    public Material? Material => Materials is { Length: > 0 } all ? all[0] : null;

    /// <summary>The materials that were set on this renderer, which are also copied with the object; empty while it uses those of its mesh.</summary>
    internal Material[] Replacements => materials;
    private protected virtual Material[] Brought => [];

    /// <summary>
    /// The materials for a simpler version of the mesh. Its parts may be fewer or in another order, so each one gets the replacement that was
    /// set for the same material of the full mesh.
    /// </summary>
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

    /// <summary>Called when the mesh itself was changed while it is in use.</summary>
    internal void Refit(bool hasOtherParts)
    {
        if (hasOtherParts)
            ShapeChanged();
        else
            IsOld = true;
    }

    /// <summary>Called when the tint, the shadows or the layer have changed.</summary>
    protected internal virtual void LooksChanged() => IsOld = true;

    /// <summary>Moves the drawn pieces to the object's current position. Called before each camera that may see them draws.</summary>
    internal virtual void Follow() { }

    /// <summary>Whether <see cref="Follow"/> changes data outside this renderer, so that it must not run on several threads at once.</summary>
    private protected virtual bool FollowsAlone => true;

    /// <summary>Whether the camera certainly sees neither the object nor its shadow, even if the object's exact position is not known yet.</summary>
    private protected virtual bool IsOutOfSight(Picture picture) => false;

    /// <summary>
    /// Finds the renderers that must be brought up to date before a camera draws these layers. A camera that only sees the player's hands
    /// then need not update a whole battle.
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
    /// <param name="alone">Whether no other renderer is being updated at the same time.</param>
    /// <returns>False if this renderer must be updated alone and therefore has to wait.</returns>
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

    /// <summary>The full-detail meshes that this renderer draws, with their transforms in the world. Meshes deformed by bones are left out.</summary>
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

    /// <summary>Brings the pieces up to date for the <see cref="JoinedRenderer"/> that replaces this renderer.</summary>
    /// <returns>False if this renderer has moved or changed and is drawn by itself again.</returns>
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
