/*
 * Gives complex numbers in single precision the length, sum, difference and product.
 */
namespace Forge.Sounds;

public readonly record struct Complex32(float Real, float Imaginary)
{
    public float Length => MathF.Sqrt(Real * Real + Imaginary * Imaginary);

    public static Complex32 operator +(Complex32 a, Complex32 b) => new(a.Real + b.Real, a.Imaginary + b.Imaginary);
    public static Complex32 operator -(Complex32 a, Complex32 b) => new(a.Real - b.Real, a.Imaginary - b.Imaginary);
    /// <summary>
    /// Lengths multiply and angles add: (0, 1) times itself gives (−1, 0).
    /// </summary>
    public static Complex32 operator *(Complex32 a, Complex32 b) => new(a.Real * b.Real - a.Imaginary * b.Imaginary, a.Real * b.Imaginary + a.Imaginary * b.Real);
}
