using Game;

namespace Bench;

/// <summary>
/// Plays with mouse and keys: runs on or holds out, turns to the nearest enemy in sight and shoots him, and comes back when he has fallen.
/// </summary>
internal sealed class FightingPlayer(bool runs = true)
{
    private bool fires;

    public void Act()
    {
        var player = ActorManager.instance.player;
        if (!player || !FpsActorController.instance)
            return;
        if (player.dead)
        {
            if (LoadoutUi.IsOpen())
                FpsActorController.instance.CloseLoadout();     // he comes back with the next wave
            return;
        }
        if (runs)
            Input.Push(InputEvent.Down(KeyCode.W));
        var foe = Nearest(player);
        if (foe)
            TurnTo(foe.CenterPosition());
        // The trigger is let go after each shot, so that all kinds of weapons fire. Only those that need a moment before the shot are held.
        fires = foe && (!fires || player.activeWeapon is { IsAlive: true, configuration.useChargeTime: true });
        Input.Push(fires ? InputEvent.Down(KeyCode.Mouse0) : InputEvent.Up(KeyCode.Mouse0));
    }

    private static Actor? Nearest(Actor player)
    {
        Actor? nearest = null;
        var distance = float.MaxValue;
        foreach (var foe in ActorManager.AliveActorsOnTeam(1 - player.team))
            if (ActorManager.ActorsCanSeeEachOther(player, foe) && ActorManager.ActorsDistance(player, foe) < distance)
                (nearest, distance) = (foe, ActorManager.ActorsDistance(player, foe));
        return nearest;
    }

    private static void TurnTo(Vector3 place)
    {
        var player = FpsActorController.instance!;
        var turn = Maths.Look(place - GameManager.GetPlayerCameraPosition()).ToAngles() - Maths.Look(player.FacingDirection()).ToAngles();
        var degrees = Vector2.Clamp(new Vector2(Maths.WrapAngle(turn.Y), -Maths.WrapAngle(turn.X)), new Vector2(-6), new Vector2(6));
        Input.Push(InputEvent.Move(Input.MousePosition, degrees / (Input.UnitsPerPixel * player.mouseSensitivity)));
    }
}
