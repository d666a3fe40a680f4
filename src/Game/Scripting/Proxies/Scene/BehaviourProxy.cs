namespace Game;

/// <summary>What scripts can do with every component, whatever its type.</summary>
[Proxy("Behaviour")]
public static class BehaviourProxy
{
    extension(Component self)
    {
        /// <summary>The scene object that this component is on.</summary>
        public SceneObject sceneObject => self.Object;
        public Transform transform => self.Transform;
        public string name { get => self.Name; set => self.Name = value; }
        public string tag { get => self.Object.Tag; set => self.Object.Tag = value; }
        public bool CompareTag(string tag) => self.Object.Tag == tag;
        public bool enabled { get => self.Enabled; set => self.Enabled = value; }
        public bool isActiveAndEnabled => self.IsActiveAndEnabled;
        public bool IsActive() => self.IsActiveAndEnabled;
        public bool IsDestroyed() => !self;
        [Name("GetHashCode")] public int Hash() => self.GetHashCode();

        /// <summary>The width that a widget would like to have when its parent arranges its children; −1 if it doesn't matter.</summary>
        public float preferredWidth => Sizes(self)?.PreferredWidth ?? -1;
        public float preferredHeight => Sizes(self)?.PreferredHeight ?? -1;
        public float minWidth => Sizes(self)?.MinWidth ?? -1;
        public float minHeight => Sizes(self)?.MinHeight ?? -1;
        public float flexibleWidth => Sizes(self)?.FlexibleWidth ?? -1;
        public float flexibleHeight => Sizes(self)?.FlexibleHeight ?? -1;
        public int layoutPriority => Sizes(self)?.LayoutPriority ?? -1;

        // Scripts may call these, but widgets are laid out by themselves.
        public void CalculateLayoutInputHorizontal() { }
        public void CalculateLayoutInputVertical() { }
        public void GraphicUpdateComplete() { }
        public void LayoutComplete() { }
    }

    private static ILayoutElement? Sizes(Component widget) => widget as ILayoutElement ?? widget.Get<ILayoutElement>();
}
