/*
 * Lets scripts drive a ScrollView through forwarding properties, so the view itself holds the
 * scroll state and a read returns what the view reports at that moment. The two scrollbar spacings
 * are the exception: they go through Keep and Kept and reach no property of the view here. The two
 * layout methods have empty bodies, so scripts may call them without effect.
 */
namespace Game;

/// <summary>A view of content that can be larger than the view itself, and can be scrolled.</summary>
[Proxy("ScrollRect")]
public static class ScrollRectProxy
{
    extension(ScrollView self)
    {
        public RectTransform? content { get => self.Content; set => self.Content = value; }
        public RectTransform? viewport { get => self.Viewport; set => self.Viewport = value; }
        public bool horizontal { get => self.Horizontal; set => self.Horizontal = value; }
        public bool vertical { get => self.Vertical; set => self.Vertical = value; }
        public bool inertia { get => self.Inertia; set => self.Inertia = value; }
        public float decelerationRate { get => self.DecelerationRate; set => self.DecelerationRate = value; }
        public float elasticity { get => self.Elasticity; set => self.Elasticity = value; }
        public float scrollSensitivity { get => self.ScrollSensitivity; set => self.ScrollSensitivity = value; }
        /// <summary>The scroll position: 0 is the left or lower end of the content, 1 the right or upper end.</summary>
        public Vector2 normalizedPosition { get => self.NormalizedPosition; set => self.NormalizedPosition = value; }
        public float horizontalNormalizedPosition { get => self.HorizontalNormalizedPosition; set => self.HorizontalNormalizedPosition = value; }
        public float verticalNormalizedPosition { get => self.VerticalNormalizedPosition; set => self.VerticalNormalizedPosition = value; }
        public Vector2 velocity { get => self.Velocity; set => self.Velocity = value; }
        // Reads as 0 until a script sets it; the value is only remembered for the script.
        public float horizontalScrollbarSpacing { get => self.Kept(0f); set => self.Keep(value); }
        public float verticalScrollbarSpacing { get => self.Kept(0f); set => self.Keep(value); }
        // C# prefers an instance method to an extension, so this reaches ScrollView's own
        // StopMovement and does not call itself.
        public void StopMovement() => self.StopMovement();
        public void SetLayoutHorizontal() { }
        public void SetLayoutVertical() { }
    }
}
