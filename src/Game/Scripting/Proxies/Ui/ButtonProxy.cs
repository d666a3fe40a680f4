/*
 * Gives scripts a button's click event, tied to Clicked when made; listeners receive the button.
 */
namespace Game;

[Proxy("Button")]
public static class ButtonProxy
{
    extension(Button self)
    {
        /// <summary>The button was clicked.</summary>
        public ScriptEvent onClick => ScriptEventCache.GetOrCreateEvent<ScriptEvent<Button>>(self, made => self.Clicked += () => made.Invoke(self));
    }
}
