namespace Game;

/// <summary>Sets the opacity of all widgets inside it together, and whether the player can use them.</summary>
[Proxy("CanvasGroup")]
public static class CanvasGroupProxy
{
    extension(CanvasGroup self)
    {
        public float alpha { get => self.Alpha; set => self.Alpha = value; }
        public bool interactable { get => self.Interactable; set => self.Interactable = value; }
        public bool blocksRaycasts { get => self.BlocksRaycasts; set => self.BlocksRaycasts = value; }
        public bool ignoreParentGroups { get => self.IgnoreParentGroups; set => self.IgnoreParentGroups = value; }
        public bool IsRaycastLocationValid(Vector2 sp, Camera? eventCamera) => self.BlocksRaycasts;
    }

    [Constructor] public static CanvasGroup New() => new();
}
