namespace Game;

/// <summary>Takes the opacity of a mesh from the red of its vertices, where its author painted it.</summary>
public sealed class VertexRedToAlpha : Component
{
    protected override void OnCreated()
    {
        if (Get<ModelRenderer>() is not { IsAlive: true, Mesh: { } mesh })
            return;
        for (var i = 0; i < mesh.Colors.Length; i++)
            mesh.Colors[i].A = mesh.Colors[i].R;
        mesh.Changed();
    }
}
