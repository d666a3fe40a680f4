namespace Game;

[Proxy("Toggle")]
public static class ToggleProxy
{
    extension(Toggle self)
    {
        public bool isOn { get => self.IsOn; set => self.IsOn = value; }
        /// <summary>The switch was turned on or off (newValue).</summary>
        public ScriptEvent onValueChanged => ScriptEventCache.GetOrCreateEvent<ScriptEvent<bool>>(self, made => self.Changed += made.Invoke);
    }
}
