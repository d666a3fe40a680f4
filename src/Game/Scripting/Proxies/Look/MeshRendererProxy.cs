namespace Game;

/// <summary>Shows a mesh.</summary>
[Proxy("MeshRenderer")]
public static class MeshRendererProxy
{
    extension(ModelRenderer self)
    {
        /// <summary>The mesh that is shown. Set it to give an object made by a script its shape.</summary>
        public Mesh? additionalVertexStreams { get => self.Mesh; set => self.Mesh = value; }
    }

    [Constructor] public static ModelRenderer New() => new();
}
