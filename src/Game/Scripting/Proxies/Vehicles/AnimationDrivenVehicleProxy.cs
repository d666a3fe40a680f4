namespace Game;

/// <summary>A vehicle that is moved by its animations, for instance one that walks.</summary>
[Proxy("AnimationDrivenVehicle")]
public static class AnimationDrivenVehicleProxy
{
    extension(AnimationDrivenVehicle self)
    {
        /// <summary>The number of frames over which the driver's steering is averaged.</summary>
        public int inputSmoothness { get => self.inputSmoothness; set => self.inputSmoothness = value; }
        /// <summary>Whether the vehicle is steered like a plane.</summary>
        public bool planeInput { get => self.planeInput; set => self.planeInput = value; }
        public Vector3 Velocity() => self.Velocity();
        public Vector3 AngularVelocity() => self.AngularVelocity();
    }

    [Constructor] public static AnimationDrivenVehicle New() => new();
}
