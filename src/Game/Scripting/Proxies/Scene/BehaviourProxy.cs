namespace Game;

/// <summary>What all parts of scene objects have in common.</summary>
[Proxy("Behaviour")]
public static class BehaviourProxy
{
    extension(Component self)
    {
        /// <summary>The object that it belongs to.</summary>
        public SceneObject sceneObject => self.Object;
        public Transform transform => self.Transform;
        public string name { get => self.Name; set => self.Name = value; }
        public string tag { get => self.Object.Tag; set => self.Object.Tag = value; }
        public bool CompareTag(string tag) => self.Object.Tag == tag;
        [Name("GetHashCode")] public int Hash() => self.GetHashCode();
    }
}
