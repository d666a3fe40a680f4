using MoonSharp.Interpreter;

namespace Game;

/// <summary>The component that runs a script on an object. The script itself can use it as "self.script".</summary>
[Proxy("ScriptedBehaviour")]
public static class ScriptedBehaviourProxy
{
    extension(ScriptedBehaviour self)
    {
        /// <summary>The mutator that the script belongs to, with its settings.</summary>
        public MutatorEntry? mutator => self.sourceMutator;
        /// <summary>The script's own object, which its methods know as "self".</summary>
        [Name("self")] public DynValue own => self.GetSelf();

        /// <summary>Calls the second method whenever the first one returns a different value than in the previous frame.</summary>
        public void AddValueMonitor(string monitorMethodName, string onChangeMethodName, DynValue monitorData) => self.AddValueMonitor(monitorMethodName, onChangeMethodName, monitorData);
        /// <summary>Shows the return value of a method on the screen while a pack is being tested.</summary>
        public void AddDebugValueMonitor(string monitorMethodName, string valueLabel) => self.AddDebugValueMonitor(monitorMethodName, valueLabel, null, DynValue.Nil);
        public void AddDebugValueMonitor(string monitorMethodName, string valueLabel, Color color, DynValue monitorData) => self.AddDebugValueMonitor(monitorMethodName, valueLabel, color, monitorData);
        public void RemoveValueMonitor(string monitorMethodName) => self.RemoveValueMonitor(monitorMethodName);
        /// <summary>
        /// Starts a function, or a method by its name, that can pause. If it yields nothing, it continues in the next frame; if it yields
        /// WaitForSeconds(2), it continues after two seconds.
        /// </summary>
        public void StartCoroutine(DynValue coroutine) => self.StartCoroutine(coroutine);
    }

    /// <summary>The script that runs on an object.</summary>
    public static DynValue GetScript(SceneObject? go) => go is { IsAlive: true } && go.Get<ScriptedBehaviour>() is { IsAlive: true } found ? found.GetSelf() : DynValue.Nil;
}
