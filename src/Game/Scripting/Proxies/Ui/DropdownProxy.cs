namespace Game;

[Proxy("Dropdown")]
public static class DropdownProxy
{
    extension(Dropdown self)
    {
        /// <summary>The number of the chosen entry, counted from 0.</summary>
        public int value { get => self.Value; set => self.Value = value; }
        public Text? captionText { get => self.CaptionText; set => self.CaptionText = value; }
        public void AddOptions(List<string> options) => self.AddOptions(options);
        public void ClearOptions() => self.ClearOptions();
        public void RefreshShownValue() => self.RefreshShownValue();
        public void Show() => self.Show();
        public void Hide() => self.Hide();
        /// <summary>Another entry was chosen (value).</summary>
        public ScriptEvent onValueChanged => ScriptEventCache.GetOrCreateEvent<ScriptEvent<int>>(self, made => self.Changed += made.Invoke);

        // Scripts may set these, but the list makes its rows itself.
        public Image? captionImage { get => self.Kept<Image?>(null); set => self.Keep(value); }
        public Image? itemImage { get => self.Kept<Image?>(null); set => self.Keep(value); }
        public Text? itemText { get => self.Kept<Text?>(null); set => self.Keep(value); }
    }
}
