namespace Game;

/// <summary>An object placed in the map: its entry in the asset table, its position and the settings that the author changed.</summary>
public sealed class PrefabObjectDataV1
{
    public string name = "";
    public AssetIdDataV1 prefab = new();
    public TransformDataV1 transform = new();
    public List<KeyValueDataV1> properties = [];

    public PrefabObjectDataV1() { }

    public PrefabObjectDataV1(MeoPrefab source)
    {
        (name, prefab, transform) = (source.Name, new(source.GetAssetId()), new(source.Transform));
        if (source.Get<GoPropertyProvider>() is { IsAlive: true } provider)
            properties = provider.Save();
    }

    public void CopyTo(MeoPrefab target, GoPropertyProvider.DeserializeContext context)
    {
        if (properties.Count > 0 && target.Get<GoPropertyProvider>() is { IsAlive: true } provider)
            provider.Apply(properties, context);
        target.Name = name;
        transform.CopyTo(target.Transform);
    }

    /// <summary>Places a thing from a file of version 1. Turn and scale in such a file come on top of those of the template.</summary>
    public void CopyLegacyTo(Transform target, Transform template)
    {
        target.SetPlace(transform.position, Maths.FromAngles(transform.rotation) * template.Rotation);
        target.LocalScale = transform.scale * template.LocalScale;
    }
}

/// <summary>A value that the map's author gave to a placed thing, as text.</summary>
public sealed class KeyValueDataV1
{
    public string key = "", value = "";
}
