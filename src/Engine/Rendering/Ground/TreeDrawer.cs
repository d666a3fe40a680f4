/*
 * Turns the trees of each active terrain into pieces in DrawBatches, one for each tree, form and
 * mesh part. Prepare first drops the groves whose terrain is inactive or has other data, then
 * makes missing groves and calls Follow on those of active terrains. Follow returns at once unless
 * the trees, the size, the terrain's position or its tree distance changed; otherwise it removes
 * the grove's pieces and adds them anew.
 */
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Keeps the trees of all terrains among the batches of models, where they are drawn with everything else, and lets the wind move them.</summary>
internal sealed class TreeDrawer : Drawer
{
    private static readonly Dictionary<Terrain, Grove> groves = [];
    private static readonly ConditionalWeakTable<Material, Material> windy = [];
    private static readonly List<Terrain> gone = [];

    public override void Prepare(Picture picture)
    {
        // A grove keeps the data it was made with, so new data needs a new grove. Removal waits
        // until the dictionary has been walked.
        foreach (var (terrain, grove) in groves)
            if (!terrain.IsActiveAndEnabled || grove.Data != terrain.Data)
                gone.Add(terrain);
        foreach (var terrain in gone)
        {
            groves[terrain].Clear();
            groves.Remove(terrain);
        }
        gone.Clear();
        for (var i = 0; i < Terrain.Active.Count; i++)
        {
            var terrain = Terrain.Active[i];
            if (!groves.TryGetValue(terrain, out var grove))
                groves[terrain] = grove = new Grove(terrain);
            grove.Follow();
        }
    }

    /// <summary>
    /// Trees with the same source share one copy, so they can still be drawn together. The source
    /// itself stays without the keyword, and what else uses it keeps still.
    /// </summary>
    private static Material Windy(Material material) => windy.GetValue(material, static source =>
    {
        var copy = new Material(source) { Name = source.Name + " in the wind" };
        copy.SetKeyword("WIND", true);
        return copy;
    });

    [ResetsStatics]
    private static void Reset() => groves.Clear();

    /// <summary>The trees of one terrain.</summary>
    private sealed class Grove
    {
        private readonly Terrain terrain;
        private readonly List<Piece> pieces = [];
        private bool isOld = true;
        private Vector3 corner;
        private float distance;

        public Grove(Terrain terrain)
        {
            this.terrain = terrain;
            Data = terrain.Data;
            // The event only marks the grove, so many edits between two calls of Follow cost one
            // rebuild. An unrelated change leaves an earlier mark in place.
            Data.Changed += change => isOld |= change.Part is TerrainPart.Trees or TerrainPart.Size;
        }

        public TerrainData Data { get; }

        public void Follow()
        {
            if (!isOld && corner == terrain.Transform.Position && distance == terrain.TreeDistance)
                return;
            isOld = false;
            (corner, distance) = (terrain.Transform.Position, terrain.TreeDistance);
            Clear();
            // A kind without a model gets an empty array, so tree.Kind stays the right index and
            // such trees add nothing.
            var kinds = Data.TreeKinds.Select(FormsOf).ToArray();
            foreach (var tree in Data.Trees.OrderBy(tree => RestingRows.OrderOf(corner + tree.Position * Data.Size)))
                foreach (var form in kinds[tree.Kind])
                    Add(tree, form);
        }

        public void Clear()
        {
            foreach (var piece in pieces)
                DrawBatches.Remove(piece);
            pieces.Clear();
        }

        /// <summary>The levels of detail of a kind of tree, whose path names a model or a template that shows one.</summary>
        private static ModelForm[] FormsOf(string path)
        {
            var model = path.EndsWith(".glb", StringComparison.Ordinal) ? Content.Load<Model>(path)
                : Content.Load<Template>(path)?.GetInChildren<ModelRenderer>() is { IsAlive: true } shown ? shown.Model : null;
            return model is null ? [] : ModelForms.Of(model);
        }

        private void Add(in TerrainTree tree, ModelForm form)
        {
            // Applied from left to right: the form's own place, size, turn, then the spot on the
            // terrain. Positions are fractions of the terrain's size: 0.5 on a side of 200 lies
            // 100 from the corner.
            var place = form.Place * Matrix4x4.CreateScale(tree.Width, tree.Height, tree.Width) * Matrix4x4.CreateRotationY(tree.Rotation * Maths.DegreesToRadians)
                * Matrix4x4.CreateTranslation(corner + tree.Position * Data.Size);
            for (var part = 0; part < form.Mesh.Parts.Length; part++)
            {
                var piece = DrawBatches.Add(null, form.Mesh, part, Windy(part < form.Materials.Length ? form.Materials[part] : Material.Usual));
                piece.Place(place);
                ref var record = ref piece.Record;
                record.Color = tree.Tint.ToVector();
                record.More = new Vector4(terrain.Object.Layer, 0, 1, 0);
                ref var state = ref piece.State;
                piece.Batch.Enter(state.Layer = 1u << terrain.Object.Layer);
                // Both limits are squares: a form for 8 to 22, with a tree distance of 15, gets 64
                // and min(484, 225) = 225.
                state.From = form.From * form.From;
                state.To = MathF.Min(form.To * form.To, distance * distance);
                pieces.Add(piece);
            }
        }
    }
}
