namespace Game;

/// <summary>A plane's instruments on its pilot's pane: speed, height, and lamps for gear, brake and flares.</summary>
public sealed class PlaneHud : Component
{
    /// <summary>Seconds to the ground in which he can still pull up.</summary>
    private const float LAST_MOMENT = 3;

    public Plane? plane;
    public Indicator gearIndicator = new(), airbrakeIndicator = new(), countermeasureIndicator = new();
    public Text? speedLabel, altitudeLabel;

    public delegate bool DelGetIndicatorValue();

    /// <summary>A lamp: one thing is seen while it is on, another while it is off.</summary>
    public sealed class Indicator
    {
        public SceneObject? ready, waiting;
        internal DelGetIndicatorValue? getValueDelegate;

        public void Update()
        {
            var value = getValueDelegate!();
            ready!.SetActive(value);
            waiting.Switch(!value);
        }
    }

    protected override void OnCreated()
    {
        gearIndicator.getValueDelegate = () => !plane!.gearsRetracted;
        airbrakeIndicator.getValueDelegate = () => plane!.airbrake;
        countermeasureIndicator.getValueDelegate = () => plane!.CountermeasuresAreReady();
    }

    protected override void OnFrame()
    {
        gearIndicator.Update();
        airbrakeIndicator.Update();
        countermeasureIndicator.Update();
        speedLabel!.Value = FormatValueString(MathF.Max(0, plane!.LocalVelocity().Z));
        altitudeLabel!.Value = FormatValueString(plane.altitude);
        // A bomber's pilot sees no horizon in his sight.
        altitudeLabel.Color = Styles.Color(plane.gearsRetracted && plane.altitude + LAST_MOMENT * plane.Velocity().Y < 0 ? "alarm" : "text");
    }

    /// <summary>Half a metre goes to the even neighbour.</summary>
    public static string FormatValueString(float value) => ((int)MathF.Round(value)).ToString();
}
