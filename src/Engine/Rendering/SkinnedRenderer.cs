namespace Engine;

/// <summary>
/// Draws a body whose bones move it. All bodies of one model are drawn together, however they stand: their bones lie in one buffer on the
/// graphics card. It follows the objects that are named like its bones, below its own object or beside it.
/// </summary>
public sealed class SkinnedRenderer : Renderer
{
    private bool shapeIsOld = true, looksAreOld = true;
    private int layer = -1;
    private Matrix4x4[] pose = [];
    private Transform[] bones = [];
    private bool bonesAreOwn;
    private float radius;
    private Vector3 middle;
    private BlendedMesh? blended;
    internal int BoneRow, BonePicture = -1;

    public Model? Model { get; set { field = value; ShapeChanged(); } }

    /// <summary>Another mesh for the same bones.</summary>
    public Mesh? Mesh { get; set { field = value; ShapeChanged(); } }

    /// <summary>For bodies without such objects: the place of each bone in the object's space. Written in place, every frame if need be.</summary>
    public Matrix4x4[] Pose
    {
        get
        {
            if (Model is { } model && pose.Length != model.Bones.Length)
                pose = RestingPose(model);
            return pose;
        }
    }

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

    /// <summary>Counted from 1: which clothes are seen of a body that was made with several.</summary>
    public int Dress { get; set { field = value; LooksChanged(); } } = 1;

    /// <summary>Where the body is looked for; the bounds of the mesh, with room for outstretched arms, unless set.</summary>
    public Bounds? LocalBounds { get; set { field = value; ShapeChanged(); } }

    /// <summary>Of 100, how much of another form of the mesh is mixed in: closed eyes, a laugh. Unknown forms weigh nothing.</summary>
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
        blended[shape] = weight;
    }

    public override Bounds Bounds
    {
        get
        {
            if (shapeIsOld)
                Build();
            return Bounds.Around(Middle, new Vector3(radius * 2));
        }
    }

    protected override void ShapeChanged() => shapeIsOld = true;
    protected override void LooksChanged() => looksAreOld = true;

    internal override void Follow()
    {
        if (shapeIsOld)
            Build();
        blended?.Refresh();
        if (layer != Object.Layer || looksAreOld)
            WriteLooks();
        var sphere = new Vector4(Middle, radius);
        foreach (var piece in Pieces)
            piece.State.Sphere = sphere;
    }

    /// <summary>Three rows for each bone: from the mesh as it was saved to its place in the world.</summary>
    internal void WriteBones(Span<Vector4> rows)
    {
        var poses = Model!.BindPoses;
        var world = Transform.ToWorld;
        var places = Pose;
        for (var i = 0; i < poses.Length; i++)
        {
            var m = i < bones.Length && bones[i] ? poses[i] * bones[i].ToWorld : poses[i] * places[i] * world;
            rows[i * 3] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            rows[i * 3 + 1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            rows[i * 3 + 2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
    }

    private Vector3 Middle => bones.Length > 0 && bones[0] ? bones[0].Position : Vector3.Transform(middle, Transform.ToWorld);

    private static Matrix4x4[] RestingPose(Model model) =>
        [.. model.BindPoses.Select(bind => Matrix4x4.Invert(bind, out var place) ? place : Matrix4x4.Identity)];

    private void Build()
    {
        RemovePieces();
        shapeIsOld = false;
        if (Model is not { } model || model.Bones.Length == 0)
            return;
        if (!bonesAreOwn)
            bones = FindBones(model);
        var bounds = Bounds.Empty;
        foreach (var form in ModelForms.Of(model))
        {
            if (!form.IsSkinned)
                continue;
            var mesh = Mesh ?? form.Mesh;
            if (blended?.Source == mesh)
                mesh = blended.Mesh;
            bounds = bounds.With(mesh.Bounds);
            for (var part = 0; part < mesh.Parts.Length && IsActiveAndEnabled; part++)
            {
                var material = part < SharedMaterials.Length ? SharedMaterials[part] : part < form.Materials.Length ? form.Materials[part] : Material.Usual;
                var piece = DrawBatches.Add(this, mesh, part, material, isSkinned: true);
                piece.State.From = Mesh is null ? form.From * form.From : 0;
                piece.State.To = Mesh is null && form.To < float.MaxValue ? form.To * form.To : float.MaxValue;
                Pieces.Add(piece);
            }
            if (Mesh is not null)
                break;
        }
        if (LocalBounds is { } own)
            bounds = own;
        middle = bounds.Center;
        radius = bounds.Extents.Length() * 1.2f * Transform.Scale.X;
        looksAreOld = true;
    }

    /// <summary>The bones hang below the renderer or, beside it, below what animates both.</summary>
    private Transform[] FindBones(Model model)
    {
        var names = model.Bones.Select(bone => model.Nodes[bone].Name).ToArray();
        var top = Transform;
        if (top.Find(names[0]) == null && GetInParents<Animator>(includeInactive: true) is { IsAlive: true } animator)
            top = animator.Transform;
        var found = names.Select(top.Find).OfType<Transform>().ToArray();
        return found.Length == names.Length ? found : [];
    }

    private void WriteLooks()
    {
        looksAreOld = false;
        layer = Object.Layer;
        foreach (var piece in Pieces)
        {
            WriteLooks(piece);
            piece.Record.More.W = Dress;
        }
    }
}
