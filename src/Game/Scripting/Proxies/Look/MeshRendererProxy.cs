namespace Game;

/// <summary>Shows a mesh.</summary>
[Proxy("MeshRenderer")]
public static class MeshRendererProxy
{
    extension(ModelRenderer self)
    {
        /// <summary>What it shows; for an object made by a script, what it shall show.</summary>
        public Mesh? additionalVertexStreams { get => self.Mesh; set => self.Mesh = value; }
    }

    [Constructor] public static ModelRenderer New() => new();
}
