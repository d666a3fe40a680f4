namespace Engine;

/// <summary>Makes projection matrices as OpenGL wants them: depth from -1 to 1, with the camera looking along -z.</summary>
internal static class Projections
{
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        var height = 1 / MathF.Tan(Math.Clamp(fieldOfView, 0.01f, 179) * Maths.DegreesToRadians / 2);
        return new Matrix4x4(height / aspect, 0, 0, 0, 0, height, 0, 0, 0, 0, (far + near) / (near - far), -1, 0, 0, 2 * far * near / (near - far), 0);
    }

    /// <summary>An orthographic projection: things look equally large at any distance.</summary>
    /// <param name="halfWidth">Metres from the middle to the right edge.</param>
    public static Matrix4x4 Parallel(float halfWidth, float halfHeight, float near, float far) =>
        new(1 / halfWidth, 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, -2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);
}
