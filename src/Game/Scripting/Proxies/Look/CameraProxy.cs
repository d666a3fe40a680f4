namespace Game;

/// <summary>
/// A camera that sees the scene. Places on the screen are in pixels from its lower left corner; places in the viewport go from 0 to 1.
/// </summary>
[Proxy("Camera")]
public static class CameraProxy
{
    extension(Camera self)
    {
        /// <summary>Angle of the view from bottom to top, in degrees.</summary>
        public float fieldOfView { get => self.FieldOfView; set => self.FieldOfView = value; }
        public float nearClipPlane { get => self.Near; set => self.Near = value; }
        public float farClipPlane { get => self.Far; set => self.Far = value; }
        public float aspect { get => self.Aspect; set => self.Aspect = value; }
        /// <summary>The camera's place in the order of drawing: cameras with a higher depth draw over those with a lower one.</summary>
        public float depth { get => self.Depth; set => self.Depth = value; }
        public bool orthographic { get => self.IsOrthographic; set => self.IsOrthographic = value; }
        public float orthographicSize { get => self.OrthographicSize; set => self.OrthographicSize = value; }
        /// <summary>The layers that the camera sees, one bit for each.</summary>
        public int cullingMask { get => self.CullingMask; set => self.CullingMask = value; }
        public Color backgroundColor { get => self.BackgroundColor; set => self.BackgroundColor = value; }
        public float[] layerCullDistances { get => self.LayerDistances; set => self.LayerDistances = value.Length == 32 ? value : throw new ArgumentException("there are 32 layers"); }
        public Matrix4x4 projectionMatrix { get => self.Projection; set => self.Projection = value; }
        public Matrix4x4 worldToCameraMatrix { get => self.ToCamera; set => self.ToCamera = value; }
        public Matrix4x4 cullingMatrix { get => self.CullingMatrix; set => self.CullingMatrix = value; }
        public Matrix4x4 cameraToWorldMatrix => self.FromCamera;
        public Texture? targetTexture => self.Target;
        public Texture? activeTexture => self.Target;
        public int pixelWidth => self.PixelWidth;
        public int pixelHeight => self.PixelHeight;
        /// <summary>Speed of the camera in metres per second, measured since a script last asked.</summary>
        public Vector3 velocity
        {
            get
            {
                var (place, time, speed) = self.Kept((self.Transform.Position, Clock.Time, Vector3.Zero));
                if (Clock.Time > time)
                    speed = (self.Transform.Position - place) / (Clock.Time - time);
                self.Keep((self.Transform.Position, Clock.Time, speed));
                return speed;
            }
        }

        public Ray ScreenPointToRay(Vector3 position) => self.ScreenToRay(position.AsVector2());
        public Ray ViewportPointToRay(Vector3 position) => self.ViewportToRay(position.AsVector2());
        /// <summary>The place in the world behind a place on the screen; z says how many metres ahead of the camera.</summary>
        public Vector3 ScreenToWorldPoint(Vector3 position) => self.ScreenToWorld(position);
        public Vector3 WorldToScreenPoint(Vector3 position) => self.WorldToScreen(position);
        public Vector3 ScreenToViewportPoint(Vector3 position) => self.ScreenToViewport(position);
        public Vector3 ViewportToScreenPoint(Vector3 position) => self.ViewportToScreen(position);
        public Vector3 ViewportToWorldPoint(Vector3 position) => self.ViewportToWorld(position);
        public Vector3 WorldToViewportPoint(Vector3 position) => self.WorldToViewport(position);
        public Matrix4x4 CalculateObliqueMatrix(Vector4 clipPlane) => self.ObliqueProjection(clipPlane);
        /// <summary>Lets the camera draw once, now.</summary>
        public void Render() => self.Render();
        public void CopyFrom(Camera? other) => self.CopyFrom(other!);
        public void ResetAspect() => self.ResetAspect();
        public void ResetProjectionMatrix() => self.ResetProjection();
        public void ResetWorldToCameraMatrix() => self.ResetToCamera();
        public void ResetCullingMatrix() => self.ResetCullingMatrix();

        // Scripts may set these, but this renderer has no use for them.
        public bool allowHDR { get => self.Kept(true); set => self.Keep(value); }
        public bool allowMSAA { get => self.Kept(true); set => self.Keep(value); }
        public bool clearStencilAfterLightingPass { get => self.Kept(false); set => self.Keep(value); }
        public bool forceIntoRenderTexture { get => self.Kept(false); set => self.Keep(value); }
        public bool layerCullSpherical { get => self.Kept(false); set => self.Keep(value); }
        public bool useJitteredProjectionMatrixForTransparentRendering { get => self.Kept(true); set => self.Keep(value); }
        public bool useOcclusionCulling { get => self.Kept(true); set => self.Keep(value); }
        public Matrix4x4 nonJitteredProjectionMatrix { get => self.Kept(self.Projection); set => self.Keep(value); }
        public float stereoConvergence { get => self.Kept(10f); set => self.Keep(value); }
        public float stereoSeparation { get => self.Kept(0.022f); set => self.Keep(value); }
        public int eventMask { get => self.Kept(-1); set => self.Keep(value); }
        public int targetDisplay { get => self.Kept(0); set => self.Keep(value); }
        public Vector3 transparencySortAxis { get => self.Kept(Vector3.UnitZ); set => self.Keep(value); }
        public int commandBufferCount => 0;
        public bool stereoEnabled => false;
        public void RenderDontRestore() => self.Render();
        public void RemoveAllCommandBuffers() { }
        public void ResetReplacementShader() { }
        public void ResetStereoProjectionMatrices() { }
        public void ResetStereoViewMatrices() { }
        public void ResetTransparencySortSettings() { }
    }

    [Constructor] public static Camera New() => new();
    /// <summary>The camera that the player looks through, or nil.</summary>
    public static Camera? main => GameManager.GetMainCamera();
    /// <summary>The camera that is drawing at this moment, or nil.</summary>
    public static Camera? current => Camera.Current;
    public static IReadOnlyList<Camera> allCameras => Camera.All;
    public static int allCamerasCount => Camera.All.Count;
    public static int GetAllCameras(Camera[] cameras) => Math.Min(cameras.Length, Camera.All.Count);
    public static void SetupCurrent(Camera? cur) { }
}
