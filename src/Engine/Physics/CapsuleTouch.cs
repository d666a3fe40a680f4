namespace Engine;

[Flags]
public enum CapsuleSides { None = 0, Sides = 1, Above = 2, Below = 4 }

/// <summary>Something that a <see cref="CharacterCapsule"/> has met while it moved.</summary>
/// <param name="Way">The direction in which the capsule was going.</param>
public readonly record struct CapsuleTouch(CharacterCapsule Capsule, Collider Collider, Vector3 Point, Vector3 Normal, Vector3 Way)
{
    public Rigidbody? Body => Collider.Body;
}

/// <summary>For components beside a <see cref="CharacterCapsule"/> that must know what it touches, already during its move.</summary>
public interface ICapsuleListener
{
    void OnCapsuleTouch(in CapsuleTouch touch);
}
