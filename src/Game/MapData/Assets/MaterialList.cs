using System.Collections;

namespace Game;

/// <summary>The materials of a map.</summary>
public sealed class MaterialList : Component, IEnumerable<MapEditorMaterial>
{
    private readonly List<MapEditorMaterial> materials = [];

    public Texture? defaultAlbedoTexture, defaultNormalTexture;
    /// <summary>The texture that is shown for materials that have none.</summary>
    public Texture? missingAlbedoTexture;

    public int Count => materials.Count;

    public void Add(MapEditorMaterial material)
    {
        if (materials.Contains(material))
        {
            Log.Error($"Material already in list: {material}");
            return;
        }
        if (!material.GetAlbedoAsset().HasValue)
            Log.Error($"Material texture not set! Loading this map will result in pink object and/or terrain. The material is most likely missing from the asset table. Material name: {material.name}");
        material.materialList = this;
        materials.Add(material);
    }

    public void AddRange(IEnumerable<MapEditorMaterial> materials)
    {
        foreach (var material in materials)
            Add(material);
    }

    /// <summary>Removes a material. Ground that is painted with it then shows the texture for a missing one.</summary>
    public void Remove(MapEditorMaterial material)
    {
        if (!materials.Contains(material))
        {
            Log.Error($"Material not in list: {material}");
            return;
        }
        material.name = "Removed";
        material.SetAlbedoAsset(AssetTable.FindTexture(missingAlbedoTexture));
        material.SetNormalAsset(TextureAsset.empty);
        materials.Remove(material);
    }

    public void Clear() => materials.Clear();

    public MapEditorMaterial? FindOrNull(string guid) => materials.Find(material => material.guid == guid);

    /// <summary>Finds a material. For an unknown one it makes a stand-in, which does not join the list.</summary>
    public MapEditorMaterial FindOrCreate(string guid) => FindOrNull(guid) ?? new(this, "Missing material: " + guid);

    public MapEditorMaterial CreateDefaultMaterial()
    {
        var material = new MapEditorMaterial(this);
        material.SetAlbedoAsset(AssetTable.FindTexture(defaultAlbedoTexture));
        material.SetNormalAsset(AssetTable.FindTexture(defaultNormalTexture));
        Add(material);
        return material;
    }

    public IEnumerator<MapEditorMaterial> GetEnumerator() => materials.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
