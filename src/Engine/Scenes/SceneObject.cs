namespace Engine;

/// <summary>A thing in a scene: a name, a place (<see cref="Transform"/>), a layer, a tag and the components that make it what it is.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private bool activeSelf = true;
    private bool held;
    private bool ended;

    public SceneObject(string name = "Object", SceneObject? parent = null) : this(name, parent, parent ? parent.Scene : Scenes.Active, held: false) { }

    /// <param name="held">Under construction: counts as inactive, whatever its switch says, until <see cref="Release"/>.</param>
    internal SceneObject(string name, SceneObject? parent, Scene scene, bool held)
    {
        Name = name;
        this.held = held;
        Transform = new Transform { Object = this };
        components.Add(Transform);
        Scene = scene;
        IsActive = !held && (!parent || parent.IsActive);
        if (parent)
            Transform.AttachTo(parent.Transform);
        else
            Scene.AddRoot(this);
        Transform.Refresh();
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>0 to 31: what sees, lights and hits it.</summary>
    public int Layer { get; set; }
    /// <summary>Never moves: may be merged with others and baked.</summary>
    public bool IsStatic { get; set; }
    public Transform Transform { get; }
    public Scene Scene { get; internal set; }
    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own switch; <see cref="IsActive"/> tells whether all its parents are on too.</summary>
    public bool ActiveSelf => activeSelf;
    public bool IsActive { get; private set; }

    /// <summary>Names from the root down, for log lines.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.Object.Path}/{Name}" : Name;

    public void SetActive(bool active)
    {
        if (activeSelf == active)
            return;
        activeSelf = active;
        RefreshActive();
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Object = this;
        components.Add(component);
        component.Refresh();
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T match && component.IsAlive)
                return match;
        return null;
    }

    /// <summary>The first on this object or, depth first, below it.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in Transform.Children)
            if (child.Object.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The first on this object or its nearest ancestor that has one.</summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (Transform? at = Transform; at is not null; at = at.Parent)
            if ((includeInactive || at.Object.IsActive) && at.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        AddOwn(found);
        return found;
    }

    /// <summary>All on this object and below it, depth first.</summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>As <see cref="GetAllInChildren{T}"/>, into a list of the caller's.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
            return;
        AddOwn(found);
        foreach (var child in Transform.Children)
            child.Object.CollectInChildren(found, includeInactive);
    }

    /// <summary>
    /// A copy with all below it, named "NAME(Clone)". References inside the tree lead to the copies. Its components are created and enabled
    /// before this returns, but not started.
    /// </summary>
    /// <param name="position">In the world; without it the copy has the same place under its parent as the original under its own.</param>
    public SceneObject Copy(SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null)
    {
        var copy = Copying.Tree(this, parent, parent ? parent.Scene : Scenes.Active, Name + "(Clone)");
        if (position is { } place)
            copy.Transform.Position = place;
        if (rotation is { } turn)
            copy.Transform.Rotation = turn;
        copy.Release();
        return copy;
    }

    /// <summary>Sets the layer here and on everything below.</summary>
    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        foreach (var child in Transform.Children)
            child.Object.SetLayerOfTree(layer);
    }

    /// <summary>Destroys the object with all below it later in this frame; they count as gone at once.</summary>
    public void Destroy() => Destruction.Add(this);

    public void DestroyNow() => Destruction.DestroyNow(this);

    public override string ToString() => Path;

    /// <summary>Ends construction: everything below is created and enabled now, parents first.</summary>
    internal void Release()
    {
        held = false;
        RefreshActive();
    }

    internal void TakeSettings(SceneObject other)
    {
        activeSelf = other.activeSelf;
        if (!activeSelf)
            IsActive = false;
        (Tag, Layer, IsStatic) = (other.Tag, other.Layer, other.IsStatic);
        Transform.TakePlace(other.Transform);
    }

    internal void MarkGone()
    {
        IsAlive = false;
        foreach (var component in components)
            component.MarkGone();
        foreach (var child in Transform.Children)
            child.Object.MarkGone();
    }

    internal void EndLife()
    {
        if (ended)
            return;
        ended = true;
        IsAlive = false;
        // A component's last call may still look at its neighbours, so the tree is taken apart only after all of them.
        for (var i = Transform.Children.Count - 1; i >= 0; i--)
            if (i < Transform.Children.Count)
                Transform.Children[i].Object.EndLife();
        for (var i = components.Count - 1; i >= 0; i--)
            components[i].EndLife();
        Transform.Detach();
        Scene.RemoveRoot(this);
    }

    internal void Remove(Component component)
    {
        if (components.Remove(component))
            component.EndLife();
    }

    /// <summary>
    /// Works out who is active after a change here or above, then tells the components. All flags of the tree are set
    /// before the first call, so that a call sees the whole tree in its new state.
    /// </summary>
    internal void RefreshActive()
    {
        var changed = Pooled.Take();
        CollectChanged(changed, Transform.Parent is not { } parent || parent.Object.IsActive);
        for (var i = 0; i < changed.Count; i++)
        {
            var owner = changed[i];
            for (var c = 0; c < owner.components.Count; c++)
                owner.components[c].Refresh();
        }
        Pooled.GiveBack(changed);
    }

    private void CollectChanged(List<SceneObject> changed, bool parentActive)
    {
        var active = activeSelf && !held && parentActive;
        if (active == IsActive)
            return;
        IsActive = active;
        changed.Add(this);
        foreach (var child in Transform.Children)
            child.Object.CollectChanged(changed, active);
    }

    private void AddOwn<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match && component.IsAlive)
                found.Add(match);
    }

    private static class Pooled
    {
        [ThreadStatic] private static Stack<List<SceneObject>>? free;

        public static List<SceneObject> Take() => (free ??= new()).TryPop(out var list) ? list : [];

        public static void GiveBack(List<SceneObject> list)
        {
            list.Clear();
            free!.Push(list);
        }
    }
}
