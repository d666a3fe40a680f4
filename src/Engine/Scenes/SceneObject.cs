using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A thing in a scene: a name, a place (<see cref="Transform"/>), a layer, a tag and the components that make it what it is.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> components = [];
    private bool activeSelf = true;
    private bool held;
    private bool ended;
    /// <summary>Set on copies that are used again when they have ended.</summary>
    internal SceneObject? Original;

    /// <summary>Under a parent that is already told to go, the object goes with it and never lives.</summary>
    public SceneObject(string name = "Object", SceneObject? parent = null) : this(name, parent, parent is null ? Scenes.Active : parent.Scene, held: false) { }

    /// <param name="held">Under construction: counts as inactive, whatever its switch says, until <see cref="Release"/>.</param>
    internal SceneObject(string name, SceneObject? parent, Scene scene, bool held)
    {
        Transform = new Transform { Object = this };
        components.Add(Transform);
        Begin(name, parent, scene, held);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>0 to 31: what sees, lights and hits it.</summary>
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
    /// <summary>Never moves: may be merged with others and baked.</summary>
    public bool IsStatic { get; set; }
    public Transform Transform { get; }
    public Scene Scene { get; internal set; }
    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own switch; <see cref="IsActive"/> tells whether all its parents are on too.</summary>
    public bool ActiveSelf => activeSelf;
    public bool IsActive { get; private set; }
    /// <summary>A component here listens to what its colliders, or those of its body, bump into.</summary>
    internal bool HearsTouches { get; private set; }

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

    /// <summary>The first on this object, active or not, or, depth first, below it.</summary>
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

    /// <summary>The first on this object, active or not, or its nearest ancestor that has one.</summary>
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

    /// <summary>All on this object, active or not, and below it, depth first.</summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>As <see cref="GetAllInChildren{T}"/>, into a list of the caller's.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        AddOwn(found);
        var children = Transform.Children;
        for (var i = 0; i < children.Count; i++)
            if (includeInactive || children[i].Object.IsActive)
                children[i].Object.CollectInChildren(found, includeInactive);
    }

    /// <summary>
    /// A copy with all below it, named "NAME(Clone)". References inside the tree lead to the copies. Its components are created and enabled
    /// before this returns, but not started.
    /// </summary>
    /// <param name="position">In the world; without it the copy has the same place under its parent as the original under its own.</param>
    /// <param name="isUsedAgain">A quarter of a minute after its end it may begin again as another copy. Who still holds it then would take that for it.</param>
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

    /// <summary>Sets the layer here and on everything below.</summary>
    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        for (var i = 0; i < Transform.Children.Count; i++)
            Transform.Children[i].Object.SetLayerOfTree(layer);
    }

    /// <summary>Destroys the object with all below it later in this frame; they count as gone at once.</summary>
    public void Destroy() => Destruction.Add(this);

    public void DestroyNow() => Destruction.DestroyNow(this);

    public override string ToString() => Path;

    /// <summary>Ends construction: everything below is created and enabled now, parents first.</summary>
    internal void Release()
    {
        LetGo();
        RefreshActive();
    }

    /// <summary>As <see cref="Release"/>, but the caller refreshes several roots together.</summary>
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
        // A component's last call may still look at its neighbours, so the tree is taken apart only after all of them.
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

    /// <summary>Begins another life after the last one has ended, with nothing but its transform.</summary>
    /// <param name="parts">Gets the components of the last one.</param>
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

    /// <summary>Works out who is active after a change here or above, and collects the components that have to hear of it.</summary>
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
