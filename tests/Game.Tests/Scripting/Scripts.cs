namespace Game.Tests;

/// <summary>Brings scripts into any test.</summary>
internal static class Scripts
{
    public static ScriptEngine Begin()
    {
        var services = new SceneObject("Scripting");
        if (!ModManager.instance)
            services.Add<ModManager>();
        services.Add<ScriptConsole>();
        var engine = services.Add<ScriptEngine>();
        services.Add(new TolvanscriptManager { _engine = engine, _events = services.Add<TolvanscriptEvents>() });
        return engine;
    }

    /// <summary>An object with a script of that name, whose class exists already.</summary>
    public static ScriptedBehaviour Put(string name, string lua, string objectName = "thing") =>
        new SceneObject(objectName).Add(new ScriptedBehaviour { source = new TextAsset(name, $"behaviour('{name}') {lua}") });

    /// <summary>A script that listens to one event; its answer says whether it deals with it.</summary>
    public static void Listen(ScriptEvent happening, string answer)
    {
        Begin().Set("happening", happening);
        Put("Listener", $"function Listener:Awake() happening:AddListener(self, 'Hear') end function Listener:Hear(...) if {answer} then CurrentEvent.Consume() end end");
    }
}
