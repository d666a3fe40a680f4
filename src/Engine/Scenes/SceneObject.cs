using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>An object in a scene: a name, a place (<see cref="Transform"/>), a layer, a tag and the components that make it what it is.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private bool activeSelf = true;
    private bool held;
    private bool ended;
    /// <summary>The object that this one is a copy of, if the copy is pooled when it is destroyed; otherwise null.</summary>
    internal SceneObject? Original;

    /// <summary>Makes an object. Under a parent that is already destroyed, it is destroyed with it and never comes to life.</summary>
    public SceneObject(string name = "Object", SceneObject? parent = null) : this(name, parent, parent is null ? Scenes.Active : parent.Scene, held: false) { }

    /// <summary>Makes an object in a scene.</summary>
    /// <param name="held">
    /// Whether the object is still being built: it then counts as inactive, whatever its switch says, until <see cref="Release"/>.
    /// </param>
    internal SceneObject(string name, SceneObject? parent, Scene scene, bool held)
    {
        Transform = new Transform { Object = this };
        components.Add(Transform);
        Begin(name, parent, scene, held);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>The object's layer, 0 to 31. It decides which cameras see the object, which lights shine on it and what can hit it.</summary>
    public int Layer
    {
        get;
        set
        {
            field = value is >= 0 and < 32 ? value : throw new ArgumentException($"there is no layer {value}, only 0 to 31");
            foreach (var component in components)
                if (component is Collider collider)
                    ColliderWorld.Mark(collider.Slot);
                else if (component is Renderer renderer)
                    renderer.LooksChanged();
        }
    }
    /// <summary>Whether the object never moves, so that it may be merged with others and its light worked out beforehand.</summary>
    public bool IsStatic { get; set; }
    public Transform Transform { get; }
    public Scene Scene { get; internal set; }
    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own switch; <see cref="IsActive"/> tells whether all its parents are on too.</summary>
    public bool ActiveSelf => activeSelf;
    public bool IsActive { get; private set; }
    /// <summary>
    /// Whether a component on this object wants to be told about collisions: those of this object's colliders or, if it has a body, those
    /// of all the body's colliders.
    /// </summary>
    internal bool HearsTouches { get; private set; }

    /// <summary>The names of all objects from the root down to this one, for lines in the log.</summary>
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
        HearsTouches |= component is ICollisionListener;
        if (!IsAlive)
            component.MarkGone();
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

    /// <summary>
    /// The first component of this type on this object or, if it has none, on the objects below it, depth first. This object may be inactive;
    /// inactive ones below it are only searched with <paramref name="includeInactive"/>.
    /// </summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (Get<T>() is { } own)
            return own;
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
            if ((includeInactive || children[i].Object.IsActive) && children[i].Object.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// The first component of this type on this object or, if it has none, on the nearest parent that has one. This object may be inactive;
    /// inactive parents only count with <paramref name="includeInactive"/>.
    /// </summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (Transform? at = Transform; at is not null; at = at.Parent)
            if ((includeInactive || at.Object.IsActive || ReferenceEquals(at, Transform)) && at.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        AddOwn(found);
        return found;
    }

    /// <summary>
    /// All components of this type on this object and below it, depth first. This object may be inactive; inactive ones below it are only
    /// searched with <paramref name="includeInactive"/>.
    /// </summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Does the same as <see cref="GetAllInChildren{T}"/>, but fills a list of the caller's.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        AddOwn(found);
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
            if (includeInactive || children[i].Object.IsActive)
                children[i].Object.CollectInChildren(found, includeInactive);
    }

    /// <summary>
    /// Makes a copy of the object with all its children, named "NAME(Clone)". References from one of these objects to another lead to the
    /// copies. All components of the copy are created and enabled before this returns, but not started.
    /// </summary>
    /// <param name="position">Place of the copy in the world; without it, the copy has the same place under its parent as the original under its own.</param>
    /// <param name="isUsedAgain">
    /// Whether the copy is pooled: a quarter of a minute after it was destroyed, the same object may come back as a new copy. Whoever still
    /// holds a reference to it would then take the new copy for the old one.
    /// </param>
    public SceneObject Copy(SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null, CopyPlan? plan = null, bool isUsedAgain = false)
    {
        var copy = Copying.Tree(this, parent, parent ? parent.Scene : Scenes.Active, Name + "(Clone)", plan, isUsedAgain);
        if (position is { } place)
            copy.Transform.Position = place;
        if (rotation is { } turn)
            copy.Transform.Rotation = turn;
        copy.Release();
        return copy;
    }

    /// <summary>Sets the layer of this object and of everything below.</summary>
    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        for (var i = 0; i < Transform.Children.Count; i++)
            Transform.Children[i].Object.SetLayerOfTree(layer);
    }

    /// <summary>Destroys the object and everything below it later in this frame. They count as destroyed at once.</summary>
    public void Destroy() => Destruction.Add(this);

    public void DestroyNow() => Destruction.DestroyNow(this);

    public override string ToString() => Path;

    /// <summary>Ends the building of the object and brings everything below it to life: components are created and enabled, parents first.</summary>
    internal void Release()
    {
        LetGo();
        RefreshActive();
    }

    /// <summary>Ends the building of the object without bringing anything to life, for callers that do this for several roots together.</summary>
    internal void LetGo() => held = false;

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
        for (var i = 0; i < Transform.Children.Count; i++)
            Transform.Children[i].Object.MarkGone();
    }

    internal void EndLife()
    {
        if (ended)
            return;
        ended = true;
        IsAlive = false;
        // The last call of a component may still look at others on its object, so an object is taken apart only after all of these calls.
        for (var i = Transform.Children.Count - 1; i >= 0; i--)
            if (i < Transform.Children.Count)
                Transform.Children[i].Object.EndLife();
        for (var i = components.Count - 1; i >= 0; i--)
            components[i].EndLife();
        if (Transform.Parent is null)
            Scene.RemoveRoot(this);
        else
            Transform.Detach();
        if (Original is not null)
            UsedObjects.Keep(this, Original);
    }

    internal void Remove(Component component)
    {
        if (components.Remove(component))
            component.EndLife();
    }

    internal void RefreshActive() => Activation.Of(this);

    /// <summary>Reuses a destroyed object as a new one, with nothing but its transform.</summary>
    /// <param name="parts">Gets the components that the object had in its last life.</param>
    internal void BeginAgain(string name, SceneObject? parent, Scene scene, bool held, List<Component> parts)
    {
        LiveAgain();
        Transform.Renew();
        parts.AddRange(components);
        components.RemoveRange(1, components.Count - 1);
        (ended, activeSelf, HearsTouches) = (false, true, false);
        Begin(name, parent, scene, held);
    }

    [MemberNotNull(nameof(Name), nameof(Scene))]
    private void Begin(string name, SceneObject? parent, Scene scene, bool held)
    {
        (Name, Scene, this.held) = (name, scene, held);
        IsActive = !held && (parent is null || parent.IsActive);
        if (parent is null)
            Scene.AddRoot(this);
        else
            Transform.AttachTo(parent.Transform);
        if (parent is { IsAlive: false })
            MarkGone();
        Transform.Refresh();
    }

    /// <summary>
    /// Updates which objects are active after a change to this object or a parent, and collects the components that must be notified.
    /// </summary>
    internal void CollectChanged(List<Component> changed, bool parentActive)
    {
        var active = activeSelf && !held && parentActive;
        if (active == IsActive)
            return;
        IsActive = active;
        changed.AddRange(components);
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
            children[i].Object.CollectChanged(changed, active);
    }

    private void AddOwn<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match && component.IsAlive)
                found.Add(match);
    }
}
