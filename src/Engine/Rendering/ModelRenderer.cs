namespace Engine;

/// <summary>
/// Draws a model, one node of it, or a single mesh at the place of its object. It uses the model's own materials unless others are set, and
/// simpler versions of a node at a distance.
/// </summary>
[UsedAgain]
public sealed class ModelRenderer : Renderer
{
    private readonly List<(Matrix4x4 Place, Mesh Mesh)> places = new(1);        // most models have no more than one
    private bool shapeIsOld = true, isMirrored;
    private float reach, size;

    public Model? Model { get; set { field = value; ShapeChanged(); } }
    /// <summary>
    /// Name of the model's node to draw; empty to draw all of them. Moving parts are separate objects, each of which draws its own node.
    /// </summary>
    public string Node { get; set { field = value; ShapeChanged(); } } = "";
    /// <summary>A single mesh that is drawn instead of a model.</summary>
    public Mesh? Mesh { get; set { field = value; ShapeChanged(); } }

    public override Bounds Bounds
    {
        get
        {
            if (shapeIsOld)
                Build();
            var bounds = Bounds.Empty;
            foreach (var (place, mesh) in places)
                bounds = bounds.With(mesh.Bounds.Transformed(place * Transform.ToWorld));
            return places.Count > 0 ? bounds : new Bounds(Transform.Position, Transform.Position);
        }
    }

    private protected override Material[] Brought
    {
        get
        {
            if (Model is { } model)
                foreach (var form in ModelForms.Of(model))
                    if (form.From == 0 && (Node.Length == 0 || model.Nodes[form.Node].BaseName == Node))
                        return form.Materials;
            return [];
        }
    }

    /// <summary>Whether the model has simpler versions that are drawn at a distance.</summary>
    public bool HasCoarserForms => Model is { } model && Array.Exists(model.Nodes, node => node.Detail > 0 && (Node.Length == 0 || node.BaseName == Node));

    internal override IEnumerable<(Mesh Mesh, Matrix4x4 Place, Material[] Materials)> FinestForms()
    {
        if (Mesh is { } mesh)
            yield return (mesh, Transform.ToWorld, Replacements);
        if (Model is not { } model)
            yield break;
        foreach (var form in ModelForms.Of(model))
            if (form.From == 0 && !form.IsSkinned && (Node.Length == 0 || model.Nodes[form.Node].BaseName == Node))
                yield return (form.Mesh, (Node.Length == 0 ? form.Place : Matrix4x4.Identity) * Transform.ToWorld, Replacements.Length > 0 ? Replacements : form.Materials);
    }

    protected override void ShapeChanged()
    {
        shapeIsOld = true;
        base.ShapeChanged();
    }

    private protected override bool IsOutOfSight(Picture picture)
    {
        if (shapeIsOld)
            return false;
        var ball = Transform.Whereabouts;
        var furthest = ball.W + reach + size / picture.View.SmallestSize;
        return Vector3.DistanceSquared(ball.AsVector3(), picture.View.Eye) > furthest * furthest || !picture.MaySee(ball with { W = ball.W + reach + size });
    }

    private protected override bool FollowsAlone => shapeIsOld || isMirrored != IsTurnedInsideOut();

    internal override void Follow()
    {
        if (FollowsAlone)
            Build();
        IsOld = false;
        for (var i = 0; i < Pieces.Count; i++)
        {
            Pieces[i].Place(places[i].Place * Transform.ToWorld);
            WriteLooks(Pieces[i]);
        }
    }

    private void Build()
    {
        RemovePieces();
        places.Clear();
        shapeIsOld = false;
        (reach, size) = (0, Mesh is null ? 0 : float.PositiveInfinity);       // a single mesh may still grow
        isMirrored = IsTurnedInsideOut();
        if (Mesh is { } mesh)
            Add(mesh, Matrix4x4.Identity, Replacements, [], 0, float.MaxValue);
        if (Model is not { } model)
            return;
        var only = Node.Length > 0 ? model.Find(Node) : -1;
        foreach (var form in ModelForms.Of(model))
            if (only < 0 || model.Nodes[form.Node].BaseName == Node)
                Add(form.Mesh, only < 0 ? form.Place : Matrix4x4.Identity, form.From == 0 ? Replacements : ReplacementsFor(form.Materials), form.Materials, form.From, form.To);
    }

    private bool IsTurnedInsideOut() => !Transform.IsUnscaled && Transform.ToWorld.GetDeterminant() < 0;

    private void Add(Mesh mesh, in Matrix4x4 place, Material[] own, Material[] fromModel, float from, float to)
    {
        var bounds = mesh.Bounds.Transformed(place);
        reach = MathF.Max(reach, bounds.Center.Length());
        size = MathF.Max(size, bounds.Extents.Length() * MathF.Sqrt(3));       // enough for the box around the mesh, however it is turned
        for (var part = 0; part < mesh.Parts.Length; part++)
        {
            places.Add((place, mesh));
            if (!IsActiveAndEnabled)
                continue;
            var material = part < own.Length ? own[part] : part < fromModel.Length ? fromModel[part] : Material.Usual;
            var piece = DrawBatches.Add(this, mesh, part, material, isMirrored: isMirrored);
            piece.State.From = from * from;
            piece.State.To = to == float.MaxValue ? to : to * to;
            Pieces.Add(piece);
        }
    }
}
