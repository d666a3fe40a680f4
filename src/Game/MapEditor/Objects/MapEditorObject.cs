namespace Game;

/// <summary>
/// A thing of the map in the editor: it has the values that go into the file, shows where it stands, and can be selected, deleted, brought
/// back and cloned. In a match other components take its place.
/// </summary>
public abstract class MapEditorObject : Component, IPropertyContainer
{
    protected PrefabRenderer prefabRenderer = null!;
    protected SelectableObject selectableObject = null!;
    protected PathfindingColliders? pathfindingColliders;

    /// <summary>The name of the thing, as players see it and as the map file stores it.</summary>
    [ShowInMapEditor(1)] public string name { get => Name; set => Name = value; }

    /// <summary>The kind of thing, in words. It is also the name of things that get no other.</summary>
    public abstract string GetCategoryName();

    /// <summary>Makes a copy. Null for a thing of which a map has only one.</summary>
    public abstract MapEditorObject? Clone();

    /// <summary>Makes the thing a preview, which only shows where it would be: it cannot be clicked and is not saved.</summary>
    public virtual void RenderAsPreview(bool value)
    {
        selectableObject.Enabled = !value;
        prefabRenderer.RenderAsPreview(value);
    }

    public virtual void Delete() => selectableObject.Delete();
    public virtual void Undelete() => selectableObject.Undelete();
    public new virtual void Destroy() => selectableObject.Destroy();

    public bool ShouldSave() => IsAlive && Object.IsAlive && !IsDeleted() && !IsPreview();
    public bool IsDeleted() => selectableObject.IsDeleted();
    public bool IsPreview() => prefabRenderer.IsPreview();
    public SelectableObject GetSelectableObject() => selectableObject;

    /// <summary>Makes a thing that looks like a template but has none of its behaviour.</summary>
    protected static T Create<T>(SceneObject renderingPrefab, string name, SceneObject? parent, bool addPathfindingColliders) where T : MapEditorObject, new()
    {
        var made = new SceneObject("", parent);
        (made.Transform.LocalRotation, made.Transform.LocalScale) = (renderingPrefab.Transform.LocalRotation, renderingPrefab.Transform.LocalScale);
        var thing = made.Add<T>();
        thing.prefabRenderer = made.Add<PrefabRenderer>();
        thing.prefabRenderer.RenderPrefab(renderingPrefab, PrefabRenderer.RenderMode.Strict);
        thing.selectableObject = made.Add<SelectableObject>();
        thing.selectableObject.GenerateColliders(renderingPrefab);
        thing.pathfindingColliders = made.Add<PathfindingColliders>();
        if (addPathfindingColliders)
            thing.pathfindingColliders.CopyColliders(renderingPrefab);
        made.Name = string.IsNullOrEmpty(name) ? thing.GetCategoryName() : name;
        thing.selectableObject.Scan();
        return thing;
    }

    /// <summary>Makes a thing that behaves like its template, perhaps with other looks.</summary>
    protected static T Instantiate<T>(SceneObject instancePrefab, SceneObject? renderingPrefab, string name, SceneObject? parent) where T : MapEditorObject, new()
    {
        var made = instancePrefab.Copy(parent);
        var thing = made.GetOrCreateComponent<T>();
        thing.prefabRenderer = made.GetOrCreateComponent<PrefabRenderer>();
        thing.selectableObject = made.GetOrCreateComponent<SelectableObject>();
        if (renderingPrefab)
            thing.prefabRenderer.RenderPrefab(renderingPrefab, PrefabRenderer.RenderMode.NoColliders);
        else
            thing.prefabRenderer.SetRendering(made);
        thing.selectableObject.GenerateColliders(renderingPrefab ? renderingPrefab : made);
        made.Name = name;
        thing.selectableObject.Scan();
        return thing;
    }

    /// <summary>Gives a clone the place and all settings of this thing.</summary>
    protected T CopyTo<T>(T clone) where T : MapEditorObject
    {
        Utils.CopyLocalTransform(Object, clone.Object);
        clone.Name = Name;
        PropertyProvider.CopyProperties(this, clone, notify: false);
        return clone;
    }

    protected SceneObject? Holder => Transform.Parent is { IsAlive: true } parent ? parent.Object : null;
}
