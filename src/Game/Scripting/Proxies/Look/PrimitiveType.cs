namespace Game;

/// <summary>The simple shapes that scripts can create.</summary>
public enum PrimitiveType { Sphere, Capsule, Cylinder, Cube, Plane, Quad }
