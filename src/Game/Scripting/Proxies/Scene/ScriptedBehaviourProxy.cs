using MoonSharp.Interpreter;

namespace Game;

/// <summary>The part of an object that runs a script. The script itself knows it as "self.script".</summary>
[Proxy("ScriptedBehaviour")]
public static class ScriptedBehaviourProxy
{
    extension(ScriptedBehaviour self)
    {
        /// <summary>The mutator that brought this script, with its settings.</summary>
        public MutatorEntry? mutator => self.sourceMutator;
        /// <summary>The object of the script: what its methods know as "self".</summary>
        [Name("self")] public DynValue own => self.GetSelf();

        /// <summary>Calls the second method whenever the first one returns something other than in the frame before.</summary>
        public void AddValueMonitor(string monitorMethodName, string onChangeMethodName, DynValue monitorData) => self.AddValueMonitor(monitorMethodName, onChangeMethodName, monitorData);
        /// <summary>Shows on the screen what a method returns, while a pack is tested.</summary>
        public void AddDebugValueMonitor(string monitorMethodName, string valueLabel) => self.AddDebugValueMonitor(monitorMethodName, valueLabel, null, DynValue.Nil);
        public void AddDebugValueMonitor(string monitorMethodName, string valueLabel, Color color, DynValue monitorData) => self.AddDebugValueMonitor(monitorMethodName, valueLabel, color, monitorData);
        public void RemoveValueMonitor(string monitorMethodName) => self.RemoveValueMonitor(monitorMethodName);
        /// <summary>
        /// Starts a function, or a method by its name, that can wait: it yields nothing to wait for a frame, WaitForSeconds(2) to wait
        /// longer.
        /// </summary>
        public void StartCoroutine(DynValue coroutine) => self.StartCoroutine(coroutine);
    }

    /// <summary>The script on an object.</summary>
    public static DynValue GetScript(SceneObject? go) => go is { IsAlive: true } && go.Get<ScriptedBehaviour>() is { IsAlive: true } found ? found.GetSelf() : DynValue.Nil;
}
