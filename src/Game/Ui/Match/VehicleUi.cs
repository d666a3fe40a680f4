/*
 * Sets the vehicle signs in each late frame from the seat the player is in, and hides the canvas
 * while the HUD is hidden or the player is dead or missing. OnLateFrame finds the vehicle, which
 * is null on foot, and passes it to ShowSeats, TellPilot and ShowWarning. The pilot's key hints
 * also depend on the vehicle remembered in piloted.
 */
namespace Game;

/// <summary>
/// The texts beside the bar of the player's vehicle: who sits where, the key of each seat, and what threatens the vehicle. A player outside
/// a vehicle is shown how to get in.
/// </summary>
public sealed class VehicleUi : Component
{
    public static VehicleUi? instance;
    private const float BLINKS_PER_SECOND = 2;

    public SceneObject? seatSigns;
    public Text? vehicleWarning, flaresTip, escapeTip, enterTip, driverTip;
    /// <summary>Hints that show a pilot his keys, for as long as he needs them.</summary>
    public FadingSign? helicopterTip, planeTip;
    private static readonly Color free = Color.White with { A = 0.16f }, taken = Color.White with { A = 0.6f };
    private Canvas canvas = null!;
    private Image[] signs = [];
    private Text[] numbers = [];
    private Vehicle? piloted;

    /// <summary>Whether a pilot is being shown his keys.</summary>
    internal bool TellsPilot => helicopterTip!.IsAwake || planeTip!.IsAwake;

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        // Signs and numbers keep the order of the children, so index i stands for seat i: the
        // first seat is labelled F1.
        signs = [.. seatSigns!.Transform.Children.Select(sign => sign.Object.Get<Image>()!)];
        numbers = [.. signs.Select(sign => sign.Object.GetInChildren<Text>(includeInactive: true)!)];
        for (var i = 0; i < numbers.Length; i++)
            numbers[i].Value = $"F{i + 1}";
        canvas.Enabled = false;
    }

    protected override void OnLateFrame()
    {
        canvas.Enabled = IngameUi.IsShown && IngameUi.Player is { IsAlive: true, dead: false };
        if (!canvas.Enabled)
            return;
        var player = IngameUi.Player!;
        var vehicle = player.seat ? player.seat.vehicle : null;
        seatSigns!.SetActive(vehicle && vehicle.allowPlayerSeatChange);
        enterTip!.Enabled = !vehicle && MayGetIn(player);
        if (vehicle)
            ShowSeats(player.seat!, vehicle.seats);
        driverTip!.Enabled = vehicle && !vehicle.HasDriver() && !vehicle.isTurret && !vehicle.burning && vehicle.allowPlayerSeatChange;
        // A passenger counts as no pilot, so moving from the driver's seat to another one also
        // puts the hints to sleep.
        TellPilot(player.IsDriver() ? vehicle : null);
        ShowWarning(vehicle);
        escapeTip!.Enabled = vehicle && vehicle.burning && FpsActorController.instance!.allowExitVehicle;
        // The escape tip must be set first, because this tip gives way to it.
        flaresTip!.Enabled = !escapeTip.Enabled && player.IsDriver() && vehicle!.hasCountermeasures && vehicle.IsBeingTrackedByMissile() && vehicle.CountermeasuresAreReady();
    }

    private void TellPilot(Vehicle? vehicle)
    {
        // Wake and Sleep are called only on a change, not in every frame. Going straight from a
        // helicopter to a plane puts the first hint to sleep and wakes the second in one call.
        if (piloted == vehicle)
            return;
        piloted = vehicle;
        Tell(helicopterTip!, vehicle is Helicopter);
        Tell(planeTip!, vehicle is Plane);

        static void Tell(FadingSign tip, bool isFor)
        {
            if (isFor)
                tip.Wake();
            else
                tip.Sleep();
        }
    }

    /// <summary>Whether the player stands before a seat that he may take.</summary>
    internal static bool MayGetIn(Actor player) =>
        player.CanEnterSeat() && FpsActorController.instance!.FindSeatAhead() is { IsAlive: true, vehicle: { IsAlive: true } vehicle } seat && IsOpenTo(player, vehicle)
        && FpsActorController.OpenSeat(seat);

    /// <summary>
    /// A negative ownerTeam leaves the vehicle open to any side.
    /// </summary>
    internal static bool IsOpenTo(Actor player, Vehicle vehicle) =>
        vehicle is { dead: false, isLocked: false } && (vehicle.ownerTeam < 0 || vehicle.ownerTeam == player.team);

    private void ShowSeats(Seat own, List<Seat> seats)
    {
        for (var i = 0; i < signs.Length; i++)
        {
            // A vehicle with a single seat shows no signs. With three seats and five signs, signs
            // 0 to 2 are shown and the rest switched off.
            var isThere = seats.Count > 1 && i < seats.Count;
            signs[i].Object.SetActive(isThere);
            if (!isThere)
                continue;
            // The player's own seat is tested first; otherwise it would look like any other taken
            // seat.
            signs[i].Color = seats[i] == own ? Styles.Color("accent") : seats[i].IsOccupied() ? taken : free;
            numbers[i].Color = seats[i] == own || seats[i].IsOccupied() ? Styles.Color("onAccent") : Color.White;
        }
    }

    /// <summary>The warning about the most serious threat to a vehicle; empty if there is none.</summary>
    internal static string WarningOf(Vehicle? vehicle) => !vehicle ? "" : vehicle.burning ? GameManager.Localized("起火了", "ON FIRE")
        : vehicle.IsBeingTrackedByMissile() ? GameManager.Localized("导弹来袭", "MISSILE")
        : vehicle.IsBeingLocked() ? GameManager.Localized("被锁定", "AIMED AT") : "";

    private void ShowWarning(Vehicle? vehicle)
    {
        var text = WarningOf(vehicle);
        // Two blinks a second make a period of 0.5 s, of which the text is seen for 0.35 s. At
        // time 10.2 the remainder is 0.4 and it shows; at 10.4 it is 0.8 and it is hidden.
        vehicleWarning!.Enabled = text.Length > 0 && Clock.Time * BLINKS_PER_SECOND % 1 < 0.7f;
        if (vehicleWarning.Enabled && vehicleWarning.Value != text)
            vehicleWarning.Value = text;
    }
}
