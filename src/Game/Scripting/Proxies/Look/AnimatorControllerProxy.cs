namespace Game;

/// <summary>The rules by which an animator chooses its movements.</summary>
[Proxy("RuntimeAnimatorController", isCallable: true)]
public static class AnimatorControllerProxy
{
    extension(AnimatorController self) { public string name { get => self.Name; set => self.Name = value; } }
}
