namespace Game;

/// <summary>The plane's instruments on the screen in front of its pilot: speed, altitude, and lamps for landing gear, brake and flares.</summary>
[ForAuthors("Vehicles")]
public sealed class PlaneHud : Component
{
    /// <summary>
    /// The altitude turns red when the plane would hit the ground within this many seconds: early enough for the pilot to pull up.
    /// </summary>
    private const float LAST_MOMENT = 3;

    public Plane plane = null!;
    public Indicator gearIndicator = new(), airbrakeIndicator = new(), countermeasureIndicator = new();
    public Text speedLabel = null!, altitudeLabel = null!;

    public delegate bool DelGetIndicatorValue();

    /// <summary>A lamp of the instruments: one object is shown while it is on, another while it is off.</summary>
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
        gearIndicator.getValueDelegate = () => !plane.gearsRetracted;
        airbrakeIndicator.getValueDelegate = () => plane.airbrake;
        countermeasureIndicator.getValueDelegate = () => plane.CountermeasuresAreReady();
    }

    protected override void OnFrame()
    {
        gearIndicator.Update();
        airbrakeIndicator.Update();
        countermeasureIndicator.Update();
        speedLabel.Value = FormatValueString(MathF.Max(0, plane.LocalVelocity().Z));
        altitudeLabel.Value = FormatValueString(plane.altitude);
        // A warning colour, because the pilot of a bomber sees no horizon in his sight.
        altitudeLabel.Color = Styles.Color(plane.gearsRetracted && plane.altitude + LAST_MOMENT * plane.Velocity().Y < 0 ? "alarm" : "text");
    }

    /// <summary>Rounds the value to a whole number and returns it as text. A half is rounded to the even number.</summary>
    public static string FormatValueString(float value) => ((int)MathF.Round(value)).ToString();
}
