namespace Engine;

[Flags]
public enum CapsuleSides { None = 0, Sides = 1, Above = 2, Below = 4 }

/// <summary>Something that a <see cref="CharacterCapsule"/> has touched while it moved.</summary>
/// <param name="Way">The direction in which the capsule was going.</param>
public readonly record struct CapsuleTouch(CharacterCapsule Capsule, Collider Collider, Vector3 Point, Vector3 Normal, Vector3 Way)
{
    public Rigidbody? Body => Collider.Body;
}

/// <summary>Tells a component what the <see cref="CharacterCapsule"/> on the same object touches, while the capsule is still moving.</summary>
public interface ICapsuleListener
{
    void OnCapsuleTouch(in CapsuleTouch touch);
}
