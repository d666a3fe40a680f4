namespace Game;

/// <summary>A widget that the player can use, such as a button or a slider.</summary>
[Proxy("Control", isHidden: true)]
public static class ControlProxy
{
    extension(Control self)
    {
        public bool interactable { get => self.Interactable; set => self.Interactable = value; }
        /// <summary>The picture that shows whether the widget is pointed at, pressed or locked.</summary>
        public Image? image { get => self.TargetGraphic as Image; set => self.TargetGraphic = value; }
        public Animator? animator => self.Get<Animator>();
        public bool IsInteractable() => self.IsInteractable();
        public void Select() => self.Select();
    }
}
