using MoonSharp.Interpreter;

namespace Game;

/// <summary>Gives a scene object the behaviour that a class in a script describes. The script finds it as "self.script".</summary>
public sealed partial class ScriptedBehaviour : Component, IProofread
{
    public TextAsset source = null!;
    /// <summary>Name of the class in the script; empty when it is the name of the source.</summary>
    public string behaviour = "";
    public NamedTarget[] targets = [];

    /// <summary>The mutator that brought this script, if one did.</summary>
    [SharedRecord] public MutatorEntry? sourceMutator;

    private readonly Dictionary<string, LuaMethod> methods = [];
    private readonly List<ValueMonitor> monitors = new(16);
    private readonly HashSet<ScriptEvent> heard = [];
    private ScriptEngine engine = null!;
    private LuaClass luaClass = null!;
    private bool isInitialized;
    private string ClassName => behaviour.Length > 0 ? behaviour : source.Name;
    private LuaMethod awake, start, update, lateUpdate, fixedUpdate, onEnable, onDisable;

    protected override void OnCreated()
    {
        Initialize();
        awake.Call();
    }

    private void Initialize()
    {
        engine = TolvanscriptManager.engine;
        // Whoever read the template has reported the missing file already.
        source ??= new TextAsset("no script", "");
        var (world, isRead) = engine.IncludeTextAsset(source, true);
        luaClass = new LuaClass(engine, world, ClassName, isRead);
        luaClass.Set("sceneObject", Object);
        luaClass.Set("transform", Transform);
        luaClass.Set("script", this);
        if (!luaClass.IsNil)
        {
            engine.Instances[luaClass.self.Table] = this;
            var named = new Table(engine.Script);
            foreach (var target in targets)
                if (target.name.Length > 0 && target.value is { IsAlive: true } value)
                    named[target.name] = engine.CreateValue(value);
            luaClass.self.Table["targets"] = named;
        }
        engine.onScriptReloaded += GetMethodPointers;
        GetMethodPointers();
        isInitialized = true;
    }

    /// <summary>Looks up all methods again, because the scripts may have been reloaded.</summary>
    private void GetMethodPointers()
    {
        methods.Clear();
        (awake, start, update) = (GetMethod("awake"), GetMethod("start"), GetMethod("update"));
        (lateUpdate, fixedUpdate) = (GetMethod("late_update"), GetMethod("fixed_update"));
        (onEnable, onDisable) = (GetMethod("on_enable"), GetMethod("on_disable"));
        foreach (var monitor in monitors)
            monitor.UpdateMethodPointers(this);
    }

    protected override void OnEnabled() => onEnable.Call();
    protected override void OnDisabled() => onDisable.Call();
    protected override void OnStarted() => start.Call();

    protected override void OnFrame()
    {
        for (var i = 0; i < monitors.Count; i++)
            monitors[i].Update();
        update.Call();
    }

    protected override void OnLateFrame() => lateUpdate.Call();
    protected override void OnPhysicsStep() => fixedUpdate.Call();

    protected override void OnDestroyed()
    {
        if (!isInitialized)
            return;
        engine.onScriptReloaded -= GetMethodPointers;
        foreach (var monitor in monitors)
            monitor.OnRemoved();
        foreach (var happening in heard)
            happening.RemoveInvalidListeners();
        if (!luaClass.IsNil)
            engine.Instances.Remove(luaClass.self.Table);
    }

    /// <summary>
    /// Remembers an event that this script listens to. When the script ends, it is removed from the event's listeners: otherwise the event
    /// would keep the script, and all that it refers to, alive.
    /// </summary>
    internal void Hears(ScriptEvent happening) => heard.Add(happening);

    public LuaMethod GetMethod(string name) => methods.TryGetValue(name, out var known) ? known : methods[name] = luaClass.GetMethod(name);
    public bool HasMethod(string name) => !GetMethod(name).IsNil;
    public DynValue Call(string name, params ReadOnlySpan<object?> arguments) => GetMethod(name).Call(arguments);
    public DynValue GetSelf() => isInitialized ? luaClass.self : DynValue.Nil;
    public void Set(string name, object? value) => luaClass.Set(name, value);

    /// <summary>Calls a method of the script whenever the return value of another one has changed.</summary>
    public void AddValueMonitor(string monitorMethodName, string onChangeMethodName, DynValue monitorData) => Add(new(monitorMethodName, onChangeMethodName, null, monitorData));

    /// <summary>Shows the return value of a method on the screen while a pack is being tested.</summary>
    public void AddDebugValueMonitor(string monitorMethodName, string valueLabel, Color? color, DynValue monitorData)
    {
        if (!GameManager.IsTestingContentMod() || !ValueMonitorCanvas.IsAvailable())
            return;
        var panel = ValueMonitorCanvas.CreateValueMonitor();
        panel.Initialize(valueLabel, "");
        panel.blinkColor = color ?? panel.blinkColor;
        Add(new(monitorMethodName, null, panel, monitorData));
    }

    public void RemoveValueMonitor(string monitorMethodName)
    {
        foreach (var monitor in monitors.FindAll(known => known.monitorMethodName == monitorMethodName))
        {
            monitor.OnRemoved();
            monitors.Remove(monitor);
        }
    }

    private void Add(ValueMonitor monitor)
    {
        monitor.UpdateMethodPointers(this);
        monitors.Add(monitor);
    }

    /// <summary>Starts a function of the script that can wait while the game goes on.</summary>
    /// <param name="value">A function, or the name of a method.</param>
    public void StartCoroutine(DynValue value)
    {
        if (value.IsNil())
            throw new ScriptRuntimeException("argument 'value' is nil");
        DynValue[] arguments = [];
        if (value.Type == DataType.String)
        {
            var name = value.String;
            value = luaClass.Get(name);
            arguments = [luaClass.self];
            if (value.IsNil())
                throw new ScriptRuntimeException($"no function named '{name}'");
        }
        if (value.Type is not (DataType.Function or DataType.ClrFunction))
            throw new ScriptRuntimeException("expected a function");
        Run(engine.CreateCoroutine(value, arguments));
    }
}
