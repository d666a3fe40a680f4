namespace Game;

/// <summary>Uses the red in a model's vertex colours as its opacity, for models from programs that cannot save opacity.</summary>
[ForAuthors("Looks")]
public sealed class VertexRedToAlpha : Component
{
    protected override void OnCreated()
    {
        if (Get<ModelRenderer>() is not { IsAlive: true, Mesh: { } mesh })
            return;
        Originals.Remember(mesh);
        mesh.Colors = [.. mesh.Colors];
        for (var i = 0; i < mesh.Colors.Length; i++)
            mesh.Colors[i].A = mesh.Colors[i].R;
        mesh.Changed();
    }
}
