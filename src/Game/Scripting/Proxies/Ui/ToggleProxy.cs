namespace Game;

[Proxy("Toggle")]
public static class ToggleProxy
{
    extension(Toggle self)
    {
        public bool isOn { get => self.IsOn; set => self.IsOn = value; }
        /// <summary>It was switched (newValue).</summary>
        public ScriptEvent onValueChanged => ScriptEventCache.GetOrCreateEvent<ScriptEvent<bool>>(self, made => self.Changed += made.Invoke);
    }
}
