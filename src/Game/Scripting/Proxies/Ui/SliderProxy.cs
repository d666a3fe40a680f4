/*
 * Forwards a script's reads and writes to the Slider, which holds the range, the value and the two
 * rectangles. The change event takes another path: ScriptEventCache supplies it for this slider,
 * and the callback given to the cache subscribes the event's Invoke to Changed, which is how
 * script listeners hear of movement.
 */
namespace Game;

[Proxy("Slider")]
public static class SliderProxy
{
    extension(Slider self)
    {
        public float value { get => self.Value; set => self.Value = value; }
        public float minValue { get => self.MinValue; set => self.MinValue = value; }
        public float maxValue { get => self.MaxValue; set => self.MaxValue = value; }
        /// <summary>The slider's position: 0 at one end, 1 at the other.</summary>
        public float normalizedValue { get => self.NormalizedValue; set => self.NormalizedValue = value; }
        public bool wholeNumbers { get => self.WholeNumbers; set => self.WholeNumbers = value; }
        public RectTransform? fillRect { get => self.FillRect; set => self.FillRect = value; }
        public RectTransform? handleRect { get => self.HandleRect; set => self.HandleRect = value; }
        /// <summary>Called with the new value when the slider was moved.</summary>
        public ScriptEvent onValueChanged => ScriptEventCache.GetOrCreateEvent<ScriptEvent<float>>(self, made => self.Changed += made.Invoke);
    }
}
