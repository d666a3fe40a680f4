using MoonSharp.Interpreter;

namespace Game;

/// <summary>
/// An event that scripts can listen to. After <c>event.AddListener(self, "OnIt")</c>, it calls the script's method OnIt each time it happens.
/// </summary>
[Proxy("ScriptEvent")]
public static class ScriptEventProxy
{
    extension(ScriptEvent self)
    {
        /// <summary>
        /// Calls this method of the script each time the event happens. The method can read the data as CurrentEvent.listenerData.
        /// </summary>
        public void AddListener(DynValue script, string methodName, DynValue listenerData) => self.AddListener(ScriptedBehaviourFromLuaValue(script), methodName, listenerData);
        public void RemoveListener(DynValue script, string methodName) => self.RemoveListener(ScriptedBehaviourFromLuaValue(script), methodName);
    }

    private static ScriptedBehaviour ScriptedBehaviourFromLuaValue(DynValue value)
    {
        if (value.Type != DataType.Table)
            throw new ScriptRuntimeException("expected a table");
        var found = ScriptedBehaviour.FindInstance(value.Table);
        return !ReferenceEquals(found, null) ? found : throw new ScriptRuntimeException("cannot find associated ScriptedBehaviour");
    }
}
