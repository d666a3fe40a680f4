namespace Game;

/// <summary>A vehicle that moves as its animations do: one that walks, say.</summary>
[Proxy("AnimationDrivenVehicle")]
public static class AnimationDrivenVehicleProxy
{
    extension(AnimationDrivenVehicle self)
    {
        /// <summary>Over how many steps the driver's wishes are spread.</summary>
        public int inputSmoothness { get => self.inputSmoothness; set => self.inputSmoothness = value; }
        /// <summary>It is steered like a plane.</summary>
        public bool planeInput { get => self.planeInput; set => self.planeInput = value; }
        public Vector3 Velocity() => self.Velocity();
        public Vector3 AngularVelocity() => self.AngularVelocity();
    }

    [Constructor] public static AnimationDrivenVehicle New() => new();
}
