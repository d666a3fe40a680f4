/*
 * Forwards script access to a Text, whose MinSize doubles as the switch for best fit: above 0 is
 * on, 0 is off.
 */
namespace Game;

/// <summary>Text on a screen. Tags colour it: "&lt;color=red&gt;stop&lt;/color&gt;".</summary>
[Proxy("Text")]
public static class TextProxy
{
    extension(Text self)
    {
        public string text { get => self.Value; set => self.Value = value; }
        // Reading drops any fraction, so a Size of 14.5 reads as 14.
        public int fontSize { get => (int)self.Size; set => self.Size = value; }
        public float lineSpacing { get => self.LineSpacing; set => self.LineSpacing = value; }
        public bool supportRichText { get => self.IsRich; set => self.IsRich = value; }
        /// <summary>Whether the font size is reduced until the text fits.</summary>
        public bool resizeTextForBestFit { get => self.MinSize > 0; set => self.MinSize = value ? self.Kept(10, "resizeTextMinSize") : 0; }
        public int resizeTextMinSize
        {
            get => self.Kept(10);
            set
            {
                // Kept even while fitting is off: after setting 12, MinSize stays 0 until
                // resizeTextForBestFit turns on and fetches the 12.
                self.Keep(value);
                self.MinSize = self.MinSize > 0 ? value : 0;
            }
        }
        // Shares Size with fontSize, so setting either changes both.
        public int resizeTextMaxSize { get => (int)self.Size; set => self.Size = value; }
        public bool alignByGeometry { get => self.Kept(false); set => self.Keep(value); }
        public float pixelsPerUnit => 1;
        public void FontTextureChanged() { }
    }
}
