/*
 * Turns an order to walk into key presses and mouse moves. Go first asks for a path and waits for
 * the answer, then holds the forward and sprint keys while Face turns the view towards the next
 * bend, frame by frame. The keys go up once the last bend is reached, the player dies or the
 * victory screen opens; running out of time throws instead.
 */
namespace Game;

/// <summary>Lets a script send the player somewhere by his own hands: the mouse turns him along the way, the keys let him run.</summary>
internal static class DirectedWalk
{
    private const float BEND_RADIUS = 1.5f, STUCK_SECONDS = 1.5f, STUCK_DISTANCE = 0.5f, FASTEST_TURN = 6;

    /// <summary>Runs until he is there or dead: <c>go -106 128</c>.</summary>
    [Directed("go")]
    private static IEnumerator<float> Go(float x, float z, float seconds = 120)
    {
        var player = ActorManager.instance.player!;
        var way = new List<Vector3>();
        var asked = true;
        var seeker = new SceneObject("Way of the player").Add<PathRequester>();
        seeker.Start(player.Position(), new Vector3(x, player.Position().Y, z), PathfindingManager.infantryGraphMask, path =>
        {
            // Cleared even for a path without points: the wait ends, and the empty list then tells
            // that no way was found.
            asked = false;
            way.AddRange(path.Points);
        });
        while (asked)
            yield return 0;
        seeker.Object.Destroy();
        if (way.Count == 0)
            throw new ArgumentException("no way leads there");

        var (ahead, fast, jump) = (KeyOf(KestinInput.KeyBinds.Vertical), KeyOf(KestinInput.KeyBinds.Sprint), KeyOf(KestinInput.KeyBinds.Jump));
        Input.Push(InputEvent.Down(ahead));
        Input.Push(InputEvent.Down(fast));
        var (end, seen, seenAt) = (Clock.Time + seconds, player.Position(), Clock.Time);
        for (var bend = 0; bend < way.Count && !player.dead && !VictoryUi.IsOpen; )
        {
            // Height is left out: a bend 1 away on the ground but 3 higher gives length 1, below
            // 1.5, and counts as reached.
            var leg = (way[bend] - player.Position()) with { Y = 0 };
            if (leg.Length() < BEND_RADIUS)
            {
                bend++;
                continue;
            }
            Face(player.controller.FacingDirection(), leg);
            if (Vector3.Distance(seen, player.Position()) > STUCK_DISTANCE)
                (seen, seenAt) = (player.Position(), Clock.Time);
            else if (Clock.Time > seenAt + STUCK_SECONDS)
            {
                // Starts the count anew, so that the next jump needs another 1.5 seconds without
                // getting more than 0.5 from the last mark.
                seenAt = Clock.Time;
                Input.Push(InputEvent.Down(jump));
                yield return 0.1f;
                Input.Push(InputEvent.Up(jump));
            }
            if (Clock.Time > end)
                throw new TimeoutException($"he has come to {player.Position()}");
            yield return 0;
        }
        Input.Push(InputEvent.Up(ahead));
        Input.Push(InputEvent.Up(fast));
        yield return 0;
    }

    private static KeyCode KeyOf(KestinInput.KeyBinds action) => KestinInput.GetInput(action).posKeyCode;

    private static void Face(Vector3 ahead, Vector3 wanted)
    {
        var now = Maths.Look(ahead).ToAngles();
        // Yaw goes towards the bend, pitch back to level. A turn of 90 is cut to 6 per call, so
        // the view swings round over several frames.
        var turn = new Vector2(Maths.WrapAngle(Maths.Look(wanted).ToAngles().Y - now.Y), Maths.WrapAngle(now.X));
        var pixels = Vector2.Clamp(turn, new Vector2(-FASTEST_TURN), new Vector2(FASTEST_TURN)) / (Input.UnitsPerPixel * FpsActorController.instance!.mouseSensitivity);
        Input.Push(InputEvent.Move(Input.MousePosition, pixels));
    }
}
