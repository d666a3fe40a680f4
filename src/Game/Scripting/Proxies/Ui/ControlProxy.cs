namespace Game;

/// <summary>What buttons and their kin have in common.</summary>
[Proxy("Control", isHidden: true)]
public static class ControlProxy
{
    extension(Control self)
    {
        public bool interactable { get => self.Interactable; set => self.Interactable = value; }
        /// <summary>The picture that shows its state.</summary>
        public Image? image { get => self.TargetGraphic as Image; set => self.TargetGraphic = value; }
        public Animator? animator => self.Get<Animator>();
        public bool IsInteractable() => self.IsInteractable();
        public void Select() => self.Select();
    }
}
