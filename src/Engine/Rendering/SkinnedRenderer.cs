namespace Engine;

/// <summary>
/// Draws a body whose bones move it. All bodies of one model are drawn together, however they stand: their bones lie in one buffer on the graphics
/// card. A body follows the objects that are named like its bones, below its own object or beside it.
/// </summary>
public sealed class SkinnedRenderer : Renderer
{
    private static readonly Matrix4x4[] stiff = [Matrix4x4.Identity];
    private bool shapeIsOld = true, looksAreOld = true;
    private Matrix4x4[] pose = [];
    private Transform[] bones = [];
    private bool bonesAreOwn;
    private float radius;
    private Vector3 middle;
    private BlendedMesh? blended;
    /// <summary>The mesh that is drawn at close range.</summary>
    private Mesh? shown;
    internal int BoneRow, BonePicture = -1;

    public Model? Model { get; set { field = value; ShapeChanged(); } }

    /// <summary>
    /// A mesh that is drawn instead of the model's own, moved by the same bones. Without a model, it is moved by the bones that were set.
    /// </summary>
    public Mesh? Mesh { get; set { field = value; ShapeChanged(); } }

    /// <summary>The place of each bone in the object's space, for bodies whose bones are no objects. Write into the array, in every frame if need be.</summary>
    public Matrix4x4[] Pose
    {
        get
        {
            if (pose.Length != BindPoses.Length)
                pose = [.. BindPoses.Select(bind => Matrix4x4.Invert(bind, out var place) ? place : Matrix4x4.Identity)];
            return pose;
        }
    }

    internal Matrix4x4[] BindPoses => shown is { BindPoses.Length: > 0 } ? shown.BindPoses : Model is { BindPoses.Length: > 0 } model ? model.BindPoses : stiff;

    /// <summary>The objects that move the body, in the order of the model's bones; found by their names unless others are set.</summary>
    public Transform[] Bones
    {
        get
        {
            if (shapeIsOld)
                Build();
            return bones;
        }
        set => (bones, bonesAreOwn) = (value, true);
    }

    /// <summary>Whether code has set the bones. They may be anywhere in the scene then.</summary>
    internal bool HasForeignBones => bonesAreOwn;

    /// <summary>Which set of clothes is shown on a body that was modelled with several, counted from 1.</summary>
    public int Dress { get; set { field = value; LooksChanged(); } } = 1;

    /// <summary>
    /// The box by which cameras decide whether they see the body, in the object's space. Unless it is set, it is the box around the mesh,
    /// with room for outstretched arms.
    /// </summary>
    public Bounds? LocalBounds { get; set { field = value; ShapeChanged(); } }

    /// <summary>How much of a blend shape of the mesh is mixed in, from 0 to 100: closed eyes, a laugh. For unknown shapes it is 0.</summary>
    public float GetBlendShapeWeight(int shape) => blended?[shape] ?? 0;

    public void SetBlendShapeWeight(int shape, float weight)
    {
        var source = Mesh ?? Model?.Nodes.FirstOrDefault(node => node.IsSkinned && node.Detail == 0 && node.Mesh is { BlendShapes.Length: > 0 })?.Mesh;
        if (source is null || weight == 0 && blended is null)
            return;
        if (blended?.Source != source)
        {
            blended = new BlendedMesh(source);
            ShapeChanged();
        }
        RenewBlend();
        blended[shape] = weight;
    }

    private protected override Material[] Brought =>
        Model is { Bones.Length: > 0 } model && Array.Find(ModelForms.Of(model), static form => form.IsSkinned) is { } first ? first.Materials : [];

    public override Bounds Bounds
    {
        get
        {
            if (shapeIsOld)
                Build();
            return Bounds.Around(Middle, new Vector3(radius * 2));
        }
    }

    protected override void ShapeChanged()
    {
        shapeIsOld = true;
        base.ShapeChanged();
    }
    protected internal override void LooksChanged() => looksAreOld = IsOld = true;

    private protected override bool IsOutOfSight(Picture picture)
    {
        if (shapeIsOld)
            return false;
        var middle = Middle;
        return picture.View.IsTooSmall(radius, Vector3.DistanceSquared(middle, picture.View.Eye)) || !picture.MaySee(new Vector4(middle, radius));
    }

    private protected override bool FollowsAlone => shapeIsOld || blended is not null;

    /// <summary>
    /// Moves what is drawn to where the body is now. The renderer does not notice when its bones move, so it never counts as up to date.
    /// </summary>
    internal override void Follow()
    {
        RenewBlend();
        if (shapeIsOld)
            Build();
        blended?.Refresh();
        if (looksAreOld || IsLeftOut)
            WriteLooks();
        var sphere = new Vector4(Middle, radius);
        foreach (var piece in Pieces)
            piece.State.Sphere = sphere;
    }

    /// <summary>The mesh that the body shows at close range, whether it was set or comes from the model.</summary>
    public Mesh? ShownMesh
    {
        get
        {
            if (shapeIsOld)
                Build();
            return shown;
        }
    }

    /// <summary>Writes the body as it stands now into another mesh, in the object's space.</summary>
    public void Bake(Mesh into)
    {
        RenewBlend();
        if (ShownMesh is not { } source)
            return;
        blended?.Refresh();
        if (blended?.Source == source)
            source = blended.Mesh;
        Matrix4x4[] places = [.. BindPoses];
        for (var i = 0; i < places.Length; i++)
            places[i] = WayOf(i, places[i]) * Transform.ToLocal;
        (into.Positions, into.Normals) = ([.. source.Positions], [.. source.Normals]);
        (into.Uvs, into.Colors, into.Traits, into.Triangles, into.Parts) = (source.Uvs, source.Colors, source.Traits, source.Triangles, source.Parts);
        for (var i = 0; i < into.Positions.Length; i++)
        {
            var (bones, weights) = i < source.Bones.Length ? (source.Bones[i], source.Bones[i].Weights) : (default, Vector4.UnitX);
            var way = places[bones.Bone0] * weights.X + places[bones.Bone1] * weights.Y + places[bones.Bone2] * weights.Z + places[bones.Bone3] * weights.W;
            into.Positions[i] = Vector3.Transform(into.Positions[i], way);
            if (i < into.Normals.Length)
                into.Normals[i] = Vector3.TransformNormal(into.Normals[i], way).Normalized();
        }
        into.Changed();
    }

    /// <summary>
    /// Writes for each bone, as three rows, the matrix that takes the mesh from how it was saved to where the bone is in the world.
    /// </summary>
    internal void WriteBones(Span<Vector4> rows)
    {
        var poses = BindPoses;
        for (var i = 0; i < poses.Length; i++)
        {
            var way = Matrix4x4.Transpose(WayOf(i, poses[i]));
            (rows[i * 3], rows[i * 3 + 1], rows[i * 3 + 2]) = (way.X, way.Y, way.Z);
        }
    }

    private void RenewBlend()
    {
        if (blended is not { IsOutdated: true })
            return;
        blended = new BlendedMesh(blended);
        ShapeChanged();
    }

    private Vector3 Middle => bones.Length > 0 && bones[0] ? bones[0].PassingPosition : Vector3.Transform(middle, Transform.ToWorld);

    private Matrix4x4 WayOf(int bone, in Matrix4x4 bind) => bind * (bone < bones.Length && bones[bone] ? bones[bone].ToWorld : Pose[bone] * Transform.ToWorld);

    private void Build()
    {
        RemovePieces();
        shapeIsOld = false;
        shown = null;
        var forms = Model is { Bones.Length: > 0 } model ? Array.FindAll(ModelForms.Of(model), form => form.IsSkinned) : [];
        if (forms.Length > 0 && !bonesAreOwn)
            bones = FindBones(Model!);
        var bounds = Bounds.Empty;
        if (Mesh is { } only)
            Add(only, Replacements, Brought, 0, float.MaxValue);
        else
            foreach (var form in forms)
                Add(form.Mesh, form.From == 0 ? Replacements : ReplacementsFor(form.Materials), form.Materials, form.From * form.From, form.To < float.MaxValue ? form.To * form.To : form.To);
        if (LocalBounds is { } own)
            bounds = own;
        middle = bounds.Center;
        // The first bone of a body lies in its middle; that of any other thing may be its end.
        radius = bounds.Extents.Length() * (Model is null ? 2.4f : 1.2f) * Transform.Scale.X;
        looksAreOld = true;

        void Add(Mesh mesh, Material[] own, Material[] brought, float from, float to)
        {
            if (mesh.BindPoses.Length > 0 && mesh.Bones.Length < mesh.Positions.Length)
                mesh.FollowNearestBones();
            shown ??= mesh;
            if (blended?.Source == mesh)
                mesh = blended.Mesh;
            bounds = bounds.With(mesh.Bounds);
            for (var part = 0; part < mesh.Parts.Length && IsActiveAndEnabled; part++)
            {
                var piece = DrawBatches.Add(this, mesh, part, part < own.Length ? own[part] : part < brought.Length ? brought[part] : Material.Usual, isSkinned: true);
                (piece.State.From, piece.State.To) = (from, to);
                Pieces.Add(piece);
            }
        }
    }

    /// <summary>Finds the objects for the bones: below the renderer or, if they are beside it, below the animator of both.</summary>
    private Transform[] FindBones(Model model)
    {
        var top = Transform;
        if (top.Find(model.Nodes[model.Bones[0]].Name) == null && GetInParents<Animator>(includeInactive: true) is { IsAlive: true } animator)
            top = animator.Transform;
        var found = new Transform[model.Bones.Length];
        for (var i = 0; i < found.Length; i++)
            if (top.Find(model.Nodes[model.Bones[i]].Name) is { IsAlive: true } bone)
                found[i] = bone;
            else
                return [];
        return found;
    }

    private void WriteLooks()
    {
        looksAreOld = false;
        foreach (var piece in Pieces)
        {
            WriteLooks(piece);
            piece.Record.More.W = Dress;
        }
    }
}
