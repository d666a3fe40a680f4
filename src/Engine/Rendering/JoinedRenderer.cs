namespace Engine;

/// <summary>Draws what never moves in place of the things' own renderers, which would have to be looked after in every frame.</summary>
public sealed class JoinedRenderer : Renderer
{
    private readonly List<(Mesh Mesh, Matrix4x4 Place, Material[] Materials)> forms = [];
    private readonly List<ModelRenderer> sources = [];      // of each form

    public override Bounds Bounds => forms.Aggregate(Bounds.Empty, static (all, form) => all.With(form.Mesh.Bounds.Transformed(form.Place)));

    /// <summary>Switches the sources off; an object below <paramref name="parent"/> draws for those of each layer.</summary>
    public static void Join(IEnumerable<ModelRenderer> sources, SceneObject parent)
    {
        foreach (var layer in sources.Where(source => source.Enabled).GroupBy(source => source.Object.Layer))
        {
            var joined = new SceneObject("Combined mesh", parent) { Layer = layer.Key, IsStatic = true }.Add<JoinedRenderer>();
            foreach (var source in layer)
            {
                foreach (var form in source.FinestForms())
                {
                    joined.forms.Add(form);
                    joined.sources.Add(source);
                }
                source.Enabled = false;
            }
        }
    }

    /// <summary>What begins to move is drawn by its own renderers again.</summary>
    public static void Release(SceneObject thing)
    {
        var all = Active.OfType<JoinedRenderer>().ToArray();        // a search through the whole scene would be felt
        foreach (var source in thing.GetAllInChildren<ModelRenderer>(includeInactive: true))
            foreach (var joined in all)
                if (joined.sources.Contains(source))
                {
                    joined.Drop(source);
                    source.Enabled = true;
                }
    }

    private void Drop(ModelRenderer source)
    {
        for (var (form, piece) = (0, 0); form < forms.Count;)
        {
            var parts = Pieces.Count > 0 ? forms[form].Mesh.Parts.Length : 0;
            if (sources[form] != source)
            {
                (form, piece) = (form + 1, piece + parts);
                continue;
            }
            for (var part = 0; part < parts; part++)
                DrawBatches.Remove(Pieces[piece + part]);
            Pieces.RemoveRange(piece, parts);
            forms.RemoveAt(form);
            sources.RemoveAt(form);
        }
    }

    internal override IEnumerable<(Mesh Mesh, Matrix4x4 Place, Material[] Materials)> FinestForms() => forms;

    internal override void Follow()
    {
        IsOld = false;
        RemovePieces();
        foreach (var (mesh, place, materials) in forms)
            for (var part = 0; part < mesh.Parts.Length; part++)
            {
                var piece = DrawBatches.Add(this, mesh, part, part < materials.Length ? materials[part] : Material.Usual, isMirrored: place.GetDeterminant() < 0);
                piece.Place(place);
                WriteLooks(piece);
                Pieces.Add(piece);
            }
    }
}
