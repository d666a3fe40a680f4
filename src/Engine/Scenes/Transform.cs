namespace Engine;

/// <summary>
/// Position, rotation and scale of an object relative to its parent. Children keep their order. Local angles are returned as they were set,
/// because game code turns single angles of turrets and rotors.
/// </summary>
public sealed class Transform : Component
{
    /// <summary>The empty list that all transforms without children share.</summary>
    [ProcessWide]
    private static readonly List<Transform> none = new(0);
    private List<Transform> children = none;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Vector3 localAngles;
    private bool anglesKnown = true;
    private volatile bool dirty = true;
    private bool unscaled;
    private Transform? firstKnown, nextKnown;   // children whose place somebody has read: only these must be told of changes
    private int isListed;                       // 1 while this transform is in its parent's list of such children
    private int version;
    private Matrix4x4 toWorld;
    private Quaternion rotation;
    private Follower? firstFollower;
    internal ITransformWatcher? Watcher;

    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => children;
    public Transform Root => Parent is null ? this : Parent.Root;

    /// <summary>A number that rises whenever the world placement may have changed; compare with an older value to ask "moved since?".</summary>
    public int Version { get { Update(); return version; } }

    public Vector3 LocalPosition { get => localPosition; set { localPosition = value; Touch(); } }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set { localRotation = value; anglesKnown = false; Touch(); }
    }

    public Vector3 LocalScale { get => localScale; set { localScale = value; Touch(); } }

    /// <summary>Pitch, yaw and roll in degrees, relative to the parent.</summary>
    public Vector3 LocalAngles
    {
        get
        {
            if (!anglesKnown)
            {
                localAngles = localRotation.ToAngles();
                anglesKnown = true;
            }
            return localAngles;
        }
        set
        {
            localRotation = Maths.FromAngles(value);
            localAngles = value;
            anglesKnown = true;
            Touch();
        }
    }

    public Vector3 Position
    {
        get { Update(); return toWorld.Translation; }
        set => LocalPosition = Parent is null ? value : Parent.ToLocalPoint(value);
    }

    /// <summary>
    /// The same as <see cref="Position"/>, for a caller who reads it once before the object moves on. The result isn't cached, so nothing
    /// has to be done when the object moves.
    /// </summary>
    public Vector3 PassingPosition => Glimpse().Translation;

    public Quaternion Rotation
    {
        get { Update(); return rotation; }
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 Angles
    {
        get => IsTurnedByParent ? Rotation.ToAngles() : LocalAngles;
        set
        {
            if (IsTurnedByParent)
                Rotation = Maths.FromAngles(value);
            else
                LocalAngles = value;
        }
    }

    private bool IsTurnedByParent => Parent is not null && !Parent.Rotation.IsIdentity;

    /// <summary>Scale in the world. It is only approximate if a rotated object has a parent that is stretched.</summary>
    public Vector3 Scale
    {
        get
        {
            return IsUnscaled ? Vector3.One : new Vector3(
                new Vector3(toWorld.M11, toWorld.M12, toWorld.M13).Length(),
                new Vector3(toWorld.M21, toWorld.M22, toWorld.M23).Length(),
                new Vector3(toWorld.M31, toWorld.M32, toWorld.M33).Length());
        }
    }

    public Vector3 Right { get => Vector3.Transform(Vector3.UnitX, Rotation); }
    public Vector3 Up { get => Vector3.Transform(Vector3.UnitY, Rotation); }
    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => Rotation = Maths.Look(value); }

    public Matrix4x4 ToWorld { get { Update(); return toWorld; } }
    /// <summary>The same as <see cref="ToWorld"/>, without copying the matrix.</summary>
    internal ref readonly Matrix4x4 Placement { get { Update(); return ref toWorld; } }
    /// <summary>Whether neither the object nor any of its parents has a scale.</summary>
    internal bool IsUnscaled { get { Update(); return unscaled; } }

    /// <summary>
    /// A sphere that certainly contains this object's position: the centre, and the radius as W, infinite when it is not known. It is found
    /// from the nearest parent whose position is up to date, without updating any other: most of what a crowd carries is too far away, or
    /// behind the player, for its exact position to matter.
    /// </summary>
    internal Vector4 Whereabouts
    {
        get
        {
            var (at, distance) = (this, 0f);
            for (; at.dirty; at = at.Parent)
            {
                if (at.Parent is null || at.localScale != Vector3.One)
                    return new Vector4(0, 0, 0, float.PositiveInfinity);
                distance += at.localPosition.Length();
            }
            return new Vector4(at.toWorld.Translation, at.unscaled ? distance : float.PositiveInfinity);
        }
    }

    public Matrix4x4 ToLocal => Matrix4x4.Invert(ToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    public Vector3 ToWorldPoint(Vector3 local) => Vector3.Transform(local, ToWorld);
    public Vector3 ToLocalPoint(Vector3 world) => Vector3.Transform(world, ToLocal);
    /// <summary>Converts a direction relative to this object into a direction in the world. Its length stays the same.</summary>
    public Vector3 ToWorldDirection(Vector3 local) => Vector3.Transform(local, Rotation);
    public Vector3 ToLocalDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));
    /// <summary>Converts a vector relative to this object into a vector in the world: rotates and scales it.</summary>
    public Vector3 ToWorldVector(Vector3 local) => Vector3.TransformNormal(local, ToWorld);
    public Vector3 ToLocalVector(Vector3 world) => Vector3.TransformNormal(world, ToLocal);

    public void SetPlace(Vector3 position, Quaternion worldRotation)
    {
        Position = position;
        Rotation = worldRotation;
    }

    /// <summary>Sets position and rotation relative to the parent at once, as animations do for each bone.</summary>
    internal void SetLocalPlace(Vector3 position, Quaternion turn)
    {
        (localPosition, localRotation, anglesKnown) = (position, turn, false);
        Touch();
    }

    public void LookAt(Vector3 target) => LookAt(target, Vector3.UnitY);

    /// <summary>Rotates the object so that it faces a point. Does nothing if the object is at that point itself.</summary>
    public void LookAt(Vector3 target, Vector3 up)
    {
        if ((target - Position).Normalized() is var way && way != Vector3.Zero)
            Rotation = Maths.Look(way, up);
    }

    /// <summary>Makes the object a child of another one, or a root.</summary>
    /// <param name="keepPlace">
    /// Whether the object stays where it is in the world; otherwise its local values stay and count from the new parent. The local values
    /// of widgets always stay.
    /// </param>
    public void SetParent(Transform? parent, bool keepPlace = true)
    {
        // An object below a destroyed one goes with it and cannot be moved out any more.
        if (ReferenceEquals(parent, Parent) || parent is not null && parent.IsBelow(this) || !IsAlive)
            return;
        keepPlace &= Watcher is null;
        var (position, worldRotation, scale) = (Position, Rotation, Scale);
        ColliderWorld.BodiesChanged(Object);
        var scene = Object.Scene;
        if (Parent is null)
            scene.RemoveRoot(Object);
        else
            Detach();
        if (parent is null)
        {
            scene.AddRoot(Object);
        }
        else
        {
            AttachTo(parent);
            SetScene(parent.Object.Scene);
        }
        if (keepPlace)
        {
            var outer = parent is null ? Vector3.One : parent.Scale;
            localScale = new Vector3(Ratio(scale.X, outer.X), Ratio(scale.Y, outer.Y), Ratio(scale.Z, outer.Z));
            Position = position;
            Rotation = worldRotation;
        }
        Touch();
        Watcher?.OnParentChanged();
        Object.RefreshActive();

        static float Ratio(float inner, float outer) => outer == 0 ? inner : inner / outer;
    }

    /// <summary>Sets position and rotation relative to the parent to zero, and the scale to 1.</summary>
    public void ResetLocal()
    {
        localPosition = Vector3.Zero;
        localScale = Vector3.One;
        LocalAngles = Vector3.Zero;
    }

    /// <summary>
    /// Finds the first transform below this one with this name, depth first, active or not; "a/b" names a path of direct children.
    /// </summary>
    public Transform? Find(string name)
    {
        var slash = name.IndexOf('/');
        if (slash <= 0)
            return FindBelow(name);
        foreach (var child in children)
            if (child.IsAlive && name.AsSpan(0, slash).SequenceEqual(child.Name))
                return child.Find(name[(slash + 1)..]);
        return null;
    }

    private Transform? FindBelow(string name)
    {
        foreach (var child in children)
        {
            if (!child.IsAlive)
                continue;
            if (child.Name == name)
                return child;
            if (child.FindBelow(name) is { } found)
                return found;
        }
        return null;
    }

    public int SiblingIndex
    {
        get => Parent is null ? Object.Scene.IndexOfRoot(Object) : Parent.children.IndexOf(this);
        set
        {
            if (Parent is null)
            {
                Object.Scene.MoveRoot(Object, value);
                return;
            }
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.Watcher?.OnChildrenChanged();
        }
    }

    /// <summary>Whether this transform is somewhere below another one, or is that one.</summary>
    public bool IsBelow(Transform other)
    {
        for (Transform? at = this; at is not null; at = at.Parent)
            if (ReferenceEquals(at, other))
                return true;
        return false;
    }

    internal void TakePlace(Transform other)
    {
        (localPosition, localRotation, localScale) = (other.localPosition, other.localRotation, other.localScale);
        (localAngles, anglesKnown) = (other.localAngles, other.anglesKnown);
        Touch();
    }

    internal void AttachTo(Transform parent)
    {
        Parent = parent;
        if (ReferenceEquals(parent.children, none))
            parent.children = [];
        parent.children.Add(this);
        parent.Watcher?.OnChildrenChanged();
    }

    internal void Detach()
    {
        if (Parent is null)
            return;
        LeaveKnown();
        // The search begins at the last child, as a tree is taken apart from that end: otherwise unloading a level would take the square of
        // its number of objects.
        var at = Parent.children.Count - 1;
        while (!ReferenceEquals(Parent.children[at], this))
            at--;
        Parent.children.RemoveAt(at);
        Parent.Watcher?.OnChildrenChanged();
        Parent = null;
    }

    private void SetScene(Scene scene)
    {
        Object.Scene = scene;
        foreach (var child in children)
            child.SetScene(scene);
    }

    private void Touch()
    {
        Watcher?.OnMoved();
        Spoil();
    }

    private void Spoil()
    {
        if (dirty)
            return;     // everything below is marked already
        dirty = true;
        version++;
        TellFollowers();
        ForgetBelow();
    }

    internal void TellFollowers()
    {
        for (var follower = firstFollower; follower is not null; follower = follower.NextFollower)
            follower.OnMoved();
    }

    internal void Add(Follower follower) => (follower.NextFollower, firstFollower) = (firstFollower, follower);

    internal void Remove(Follower follower)
    {
        ref var at = ref firstFollower;
        while (at is not null && !ReferenceEquals(at, follower))
            at = ref at.NextFollower;
        (at, follower.NextFollower) = (follower.NextFollower, null);
    }

    /// <summary>
    /// Marks the world positions of all objects below as out of date, as a move of this object does. That takes longer than the move itself:
    /// when many objects are about to move one after another, several threads can do it beforehand.
    /// </summary>
    public void ForgetBelow()
    {
        if (firstKnown is null)
            return;
        var child = firstKnown;
        if (Workers.AreHelping)
            child = Interlocked.Exchange(ref firstKnown, null);     // the whole list at once: another thread may be moving a body that is attached to this one
        else
            firstKnown = null;
        while (child is not null)
        {
            var next = child.nextKnown;
            (child.nextKnown, child.isListed) = (null, 0);
            child.Spoil();
            child = next;
        }
    }

    private void LeaveKnown()
    {
        if (isListed == 0)
            return;
        ref var at = ref Parent!.firstKnown;
        while (!ReferenceEquals(at, this))
            at = ref at!.nextKnown;
        (at, nextKnown, isListed) = (nextKnown, null, 0);
    }

    // A method of its own, so that reading a known place costs no call.
    private void Update()
    {
        if (dirty)
            FindPlacement();
    }

    /// <summary>
    /// Works out position, rotation and scale in the world. While nothing moves several threads may do so at once: all find the same, and
    /// the result counts as known only when all of it is written.
    /// </summary>
    private void FindPlacement()
    {
        if (Parent is null)
        {
            unscaled = localScale == Vector3.One;
            toWorld = LocalPlacement();
            rotation = localRotation;
        }
        else
        {
            ref readonly var outer = ref Parent.Placement;
            unscaled = Parent.unscaled && localScale == Vector3.One;
            toWorld = Within(outer, LocalPlacement());
            rotation = Parent.rotation * localRotation;
            if (isListed == 0)
                EnterKnown();
        }
        dirty = false;
    }

    private void EnterKnown()
    {
        if (!Workers.AreHelping)
        {
            (nextKnown, Parent!.firstKnown, isListed) = (Parent.firstKnown, this, 1);
            return;
        }
        if (Interlocked.Exchange(ref isListed, 1) != 0)
            return;
        do
            nextKnown = Parent!.firstKnown;
        while (!ReferenceEquals(Interlocked.CompareExchange(ref Parent.firstKnown, this, nextKnown), nextKnown));
    }

    private Matrix4x4 Glimpse() => !dirty ? toWorld : Parent is null ? LocalPlacement() : Within(Parent.Glimpse(), LocalPlacement());

    // The product of the matrices for scale, rotation and position, without the parts that are always 0 or 1: each soldier has dozens of
    // transforms.
    private Matrix4x4 LocalPlacement()
    {
        var (turn, twice) = (localRotation, new Vector3(localRotation.X, localRotation.Y, localRotation.Z) * 2);
        var (xx, yy, zz) = (turn.X * twice.X, turn.Y * twice.Y, turn.Z * twice.Z);
        var (xy, xz, yz) = (turn.X * twice.Y, turn.X * twice.Z, turn.Y * twice.Z);
        var (wx, wy, wz) = (turn.W * twice.X, turn.W * twice.Y, turn.W * twice.Z);
        var right = new Vector3(1 - yy - zz, xy + wz, xz - wy) * localScale.X;
        var up = new Vector3(xy - wz, 1 - zz - xx, yz + wx) * localScale.Y;
        var ahead = new Vector3(xz + wy, yz - wx, 1 - yy - xx) * localScale.Z;
        return Matrix4x4.Create(right.AsVector4(), up.AsVector4(), ahead.AsVector4(), new Vector4(localPosition, 1));
    }

    private static Matrix4x4 Within(in Matrix4x4 outer, in Matrix4x4 own)
    {
        return Matrix4x4.Create(Turn(outer, own.X), Turn(outer, own.Y), Turn(outer, own.Z), Turn(outer, own.W) + outer.W);

        static Vector4 Turn(in Matrix4x4 outer, Vector4 way) => outer.X * way.X + outer.Y * way.Y + outer.Z * way.Z;
    }
}
