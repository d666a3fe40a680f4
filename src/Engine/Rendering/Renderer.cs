namespace Engine;

public enum ShadowMode { On, Off, Only }

/// <summary>Something that cameras see. Its materials are shared until someone asks for a copy of its own.</summary>
public abstract class Renderer : Follower
{
    private static readonly List<Renderer> active = [];
    /// <summary>
    /// For each active one, at the same index, the layers in whose pictures its pieces are not yet where it is; 0 when all are. An array of its
    /// own: with each picture thousands are looked through for the few that have moved.
    /// </summary>
    private static uint[] old = new uint[1024];
    private Material[] materials = [];
    private bool ownsMaterials;
    private uint shownLayer;
    private int slot = -1;
    internal int LastSeen = -10;
    /// <summary>Looks after it in its place until it moves or changes.</summary>
    private JoinedRenderer? joined;
    /// <summary>What of it lies in the batches.</summary>
    internal readonly List<Piece> Pieces = [];

    /// <summary>All that are switched on.</summary>
    internal static List<Renderer> Active => active;

    /// <summary>Its pieces may not be as they should be.</summary>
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

    /// <summary>Its pieces are in no layer: the last camera that looked could not have seen them.</summary>
    private protected bool IsLeftOut { get; private set; }

    /// <summary>Only: the thing itself is not drawn, its shadow is.</summary>
    public ShadowMode Shadows { get; set { field = value; LooksChanged(); } }
    public bool ReceivesShadows { get; set { field = value; LooksChanged(); } } = true;
    /// <summary>Multiplies the colours of the materials, for this one alone.</summary>
    public Color Tint { get; set { field = value; LooksChanged(); } } = Color.White;

    /// <summary>In the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Was in a camera's picture or threw a shadow into it, in this frame or the last.</summary>
    public bool IsSeen => LastSeen >= Clock.Frame - 1;

    /// <summary>One for each part of the mesh; those that the mesh brings, while no others are set. Changing a material changes all that share it.</summary>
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

    /// <summary>Copies that belong to this renderer alone, made at the first call.</summary>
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

    /// <summary>Those set here, which copies take along; empty while it shows what its mesh brings.</summary>
    internal Material[] Replacements => materials;
    private protected virtual Material[] Brought => [];

    /// <summary>A coarser form may have fewer parts, or others in front: each wears what replaces the same material up close.</summary>
    private protected Material[] ReplacementsFor(Material[] coarse)
    {
        if (Replacements.Length == 0 || Brought is not { Length: > 0 } brought)
            return [];
        var worn = new Material[coarse.Length];
        for (var i = 0; i < worn.Length; i++)
            worn[i] = Array.IndexOf(brought, coarse[i]) is var part and >= 0 && part < Replacements.Length ? Replacements[part] : coarse[i];
        return worn;
    }

    /// <summary>Mesh or materials are others than before. The old ones go at once: there may be no further picture.</summary>
    protected virtual void ShapeChanged()
    {
        RemovePieces();
        IsOld = true;
    }

    /// <summary>Tint, shadows or layer are others than before.</summary>
    protected internal virtual void LooksChanged() => IsOld = true;

    /// <summary>Before each camera's picture in which it may be seen: brings what is drawn to where the object is now.</summary>
    internal virtual void Follow() { }

    /// <summary>Following changes more than its own pieces, so nothing else may happen at the same time.</summary>
    private protected virtual bool FollowsAlone => true;

    /// <summary>The picture shows neither it nor its shadow, wherever exactly it is.</summary>
    private protected virtual bool IsOutOfSight(Picture picture) => false;

    /// <summary>Those that a picture of these layers must bring up to date: the one of the player's hands need not look at a battle.</summary>
    /// <param name="into">Their places in <see cref="Active"/>.</param>
    internal static void CollectOld(uint layers, List<int> into)
    {
        into.Clear();
        for (var i = 0; i < active.Count; i++)
            if ((old[i] & layers) != 0)
                into.Add(i);
    }

    /// <summary>Brings it up to date, or takes it out of sight until somebody wants to see it.</summary>
    /// <returns>False when it has to wait until it is <paramref name="alone"/>.</returns>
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

    /// <summary>The meshes that are drawn close by, with their places in the world; none of what bends.</summary>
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

    /// <summary>Brings it up to date for the one that it rests with.</summary>
    /// <returns>False when it has moved or changed: from now on it is among the active ones again.</returns>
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
