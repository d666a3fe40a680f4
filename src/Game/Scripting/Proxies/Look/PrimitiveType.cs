namespace Game;

/// <summary>The plain shapes that scripts make.</summary>
public enum PrimitiveType { Sphere, Capsule, Cylinder, Cube, Plane, Quad }
