using MoonSharp.Interpreter;

namespace Game;

/// <summary>An object of the scene. Its components are found by their type, such as Rigidbody, or by the class of a script.</summary>
[Proxy("SceneObject")]
public static class SceneObjectProxy
{
    extension(SceneObject self)
    {
        public bool activeInHierarchy => self.IsActive;
        public bool activeSelf => self.ActiveSelf;
        public SceneObject sceneObject => self;
        public Transform transform => self.Transform;
        public int layer { get => self.Layer; set => self.Layer = value; }
        public string name { get => self.Name; set => self.Name = value; }
        public string tag { get => self.Tag; set => self.Tag = value; }
        public bool CompareTag(string tag) => self.Tag == tag;
        [Name("SetActive")] public void Activate(bool value)
        {
            if (Originals.MustRemember(self, "SetActive"))
            {
                var before = self.ActiveSelf;
                Originals.Remember(self, "SetActive", () => self.SetActive(before));
            }
            self.SetActive(value);
        }

        public DynValue GetComponent(DynValue type) => First(self.Components, type);
        public DynValue GetComponentInChildren(DynValue type) => First(self.GetAllInChildren<Component>(), type);
        public DynValue GetComponentInParent(DynValue type) => First(Above(self), type);
        public object GetComponents(DynValue type) => All(self.Components, type);
        public object GetComponentsInChildren(DynValue type) => All(self.GetAllInChildren<Component>(), type);
        public object GetComponentsInParent(DynValue type) => All(Above(self), type);
    }

    [Constructor] public static SceneObject New(string? name = null, DynValue[]? components = null)
    {
        var kinds = Array.ConvertAll(components ?? [], type => TypeBehind(type) is { } found && ComponentKind.Of(found) is { } kind ? kind : throw new ScriptRuntimeException("not a valid type"));
        if (Array.Exists(kinds, static kind => kind.Type.IsAssignableTo(typeof(Actor)) || kind.Type.IsAssignableTo(typeof(ActorController))))
            throw NoSoldier();
        var made = TolvanscriptManager.engine.MakeObject(() => new SceneObject(name ?? ""));
        foreach (var kind in kinds)
            made.Add(kind.Make());
        return made;
    }

    /// <summary>Makes a plain grey shape, such as a box or a ball, that other objects bump into.</summary>
    public static SceneObject CreatePrimitive(PrimitiveType type)
    {
        var made = TolvanscriptManager.engine.MakeObject(() => new SceneObject(type.ToString()));
        made.Add<ModelRenderer>().Mesh = type switch
        {
            PrimitiveType.Sphere => Shapes.Ball,
            PrimitiveType.Capsule => Shapes.Capsule,
            PrimitiveType.Cylinder => Shapes.Rod,
            PrimitiveType.Cube => Shapes.Box,
            PrimitiveType.Plane => Shapes.Plane,
            _ => Shapes.Quad,
        };
        made.Get<ModelRenderer>()!.SharedMaterial = new Material { Color = new(0.75f, 0.75f, 0.75f) };
        if (type == PrimitiveType.Sphere)
            made.Add<SphereCollider>();
        else if (type is PrimitiveType.Capsule or PrimitiveType.Cylinder)
            made.Add<CapsuleCollider>().Height = 2;
        else
            made.Add<BoxCollider>().Size = type switch { PrimitiveType.Cube => Vector3.One, PrimitiveType.Plane => new(10, 0.01f, 10), _ => new(1, 1, 0.01f) };
        return made;
    }

    /// <summary>Makes a copy of an object, with all its children.</summary>
    public static SceneObject Instantiate(SceneObject? prefab)
    {
        if (prefab is not { IsAlive: true })
            throw new ScriptRuntimeException("there is nothing to copy");
        if (!Originals.OutlivesMatch(prefab) && prefab.GetInChildren<Actor>(includeInactive: true))
            throw NoSoldier();
        return TolvanscriptManager.engine.MakeObject(() => prefab.Copy(), prefab);
    }

    /// <summary>
    /// Removes an object with all its children, or only one component of an object. A script can be passed like any other component.
    /// </summary>
    public static void Destroy(DynValue value)
    {
        var found = value.Type == DataType.Table ? ScriptedBehaviour.FindInstance(value.Table) : Proxy.GetValue(value) as EngineObject;
        if (found is SceneObject { Tag: "No Destroy" } owner)
            TolvanscriptManager.engine.Complain($"Object {owner} is tagged '{owner.Tag}' and cannot be destroyed.");
        else if (Originals.OutlivesMatch(found))
            throw new ScriptRuntimeException("templates, and what lives on after the match, cannot be destroyed; a copy can");
        else if (found is SceneObject thing)
        {
            Seat.EmptyAllOn(thing);
            thing.GetAllInChildren<Actor>(includeInactive: true).ForEach(soldier => soldier.KillSilently());     // else he would still count as alive
            thing.Destroy();
        }
        else if (found is Component part)
        {
            if (part is Actor soldier)
                soldier.KillSilently();
            part.Destroy();
        }
        else
            throw new ScriptRuntimeException("can't destroy Lua value: " + value.ToPrintString());
    }

    /// <summary>The first active object of this name.</summary>
    public static SceneObject? Find(string name) => Scenes.FindObject(name);
    public static SceneObject? FindSceneObjectWithTag(string tag) => Scenes.FindObjectsWithTag(tag).FirstOrDefault();
    public static List<SceneObject> FindSceneObjectsWithTag(string tag) => Scenes.FindObjectsWithTag(tag);
    public static DynValue FindObjectOfType(DynValue type) => First(Scenes.FindAll<Component>(), type);
    public static object FindObjectsOfType(DynValue type) => All(Scenes.FindAll<Component>(), type);

    /// <summary>Returns the argument if it is a type, such as Rigidbody; otherwise nil.</summary>
    public static DynValue GetTypeFromUserData(DynValue userData) => TypeBehind(userData) is null ? DynValue.Nil : userData;

    private static ScriptRuntimeException NoSoldier() => new("soldiers are not made this way; ActorManager.CreateAIActor makes one");

    /// <summary>The engine's class behind a published type; null for any other value.</summary>
    private static Type? TypeBehind(DynValue userData) => userData.UserData is { Object: null, Descriptor: Proxy type } ? type.Type : null;

    private static DynValue First(IEnumerable<Component> among, DynValue type) => TolvanscriptManager.engine.CreateValue(Matching(among, type).FirstOrDefault());

    private static object All(IEnumerable<Component> among, DynValue type) => Matching(among, type).ToList();

    /// <summary>
    /// Finds components by a type. For a script's class it returns the objects of that class; for a published type, the components themselves.
    /// </summary>
    private static IEnumerable<object> Matching(IEnumerable<Component> among, DynValue type)
    {
        if (type.Type == DataType.Table)
            return among.OfType<ScriptedBehaviour>().Where(script => script.IsOf(type.Table)).Select(script => script.GetSelf());
        if (TypeBehind(type) == typeof(SceneObject))
            return among.OfType<Transform>().Select(static place => place.Object);      // each object has exactly one
        // For scripts a line is a renderer too: whoever hides a thing hides its lines.
        return TypeBehind(type) is { } wanted ? among.Where(part => wanted.IsInstanceOfType(part) || part is LineRenderer && wanted == typeof(Renderer)) : [];
    }

    private static IEnumerable<Component> Above(SceneObject from)
    {
        for (Transform? at = from.Transform; at is { IsAlive: true }; at = at.Parent)
            foreach (var part in at.Object.Components)
                yield return part;
    }
}
