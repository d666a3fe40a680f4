namespace Game;

/// <summary>Lets a Director script's player walk somewhere as a person does: the mouse turns him along the way, keys make him run.</summary>
internal static class DirectedWalk
{
    private const float BEND_RADIUS = 1, STUCK_SECONDS = 1, STUCK_DISTANCE = 0.5f, FASTEST_TURN = 6, ASIDE = 70, EYES = 1.5f;
    /// <summary>
    /// How many places around a target, beginning with those on the player's side of it, are checked for a clear view of the target.
    /// </summary>
    private const int NEAR_SIDE = 14;

    /// <summary><c>go -106 128</c>: the player runs to this place, until he is there or dead.</summary>
    [Directed("go")]
    internal static IEnumerator<float> Go(float x, float z, float seconds = 120)
    {
        var player = ActorManager.instance.player!;
        var way = new List<Vector3>();
        var asked = true;
        var seeker = new SceneObject("Way of the player").Add<PathRequester>();
        seeker.Start(player.Position(), new Vector3(x, DirectedPlayer.GroundAt(x, z), z), PathfindingManager.infantryGraphMask, path =>
        {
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
        var (end, seen, seenAt, aside) = (Clock.Time + seconds, player.Position(), Clock.Time, 0f);
        for (var bend = 0; bend < way.Count && !player.dead && !VictoryUi.IsOpen; )
        {
            var leg = (way[bend] - player.Position()) with { Y = 0 };
            if (leg.Length() < BEND_RADIUS)
            {
                bend++;
                continue;
            }
            if (Vector3.Distance(seen, player.Position()) > STUCK_DISTANCE)
                (seen, seenAt) = (player.Position(), Clock.Time);
            if (Clock.Time > seenAt + STUCK_SECONDS)
            {
                // Paths are made for soldiers, who climb more than the player: when he is stuck, he jumps and tries it further left or right.
                (seenAt, aside) = (Clock.Time, aside > 0 ? -ASIDE : ASIDE);
                Input.Push(InputEvent.Down(jump));
                for (var step = 0; step < 40; step++)
                {
                    Face(player.controller.FacingDirection(), Vector3.Transform(leg, Maths.FromAngles(0, aside, 0)));
                    yield return 0;
                }
                Input.Push(InputEvent.Up(jump));
            }
            Face(player.controller.FacingDirection(), leg);
            if (Clock.Time > end)
            {
                Stop();
                throw new TimeoutException($"he has come to {player.Position()}");
            }
            yield return 0;
        }
        Stop();
        yield return 0;

        void Stop()
        {
            Input.Push(InputEvent.Up(ahead));
            Input.Push(InputEvent.Up(fast));
        }
    }

    /// <summary>A place this many metres away from a target, on the player's side of it, and if possible with a clear view of the target.</summary>
    internal static Vector3 PlaceBefore(Vector3 target, Vector3 player, float metres)
    {
        var area = NodeAt(player)?.Area;
        var places = new List<Vector3>();
        for (var turn = 0; turn < 180; turn += 10)
            foreach (var side in new[] { 1, -1 })
            {
                var place = target + Vector3.Transform(metres * (player - target).ToGround().Normalized(), Maths.FromAngles(0, side * turn, 0));
                place.Y = DirectedPlayer.GroundAt(place.X, place.Z);
                if (NodeAt(place) is { } node && node.Area == area && (node.ClosestPoint(place) - place).ToGround().Length() < 1)
                    places.Add(node.ClosestPoint(place));
            }
        if (places.Count == 0)
            throw new ArgumentException($"no way leads to {target}");
        return places[Math.Max(places.FindIndex(0, Math.Min(places.Count, NEAR_SIDE), place => !Physics.Linecast(place + EYES * Vector3.UnitY, target, Masks.Level)), 0)];
    }

    private static NavNode? NodeAt(Vector3 place) => PathfindingManager.FindClosestNode(place, PathfindingBox.Type.Infantry);

    internal static KeyCode KeyOf(KestinInput.KeyBinds action) => KestinInput.GetInput(action).posKeyCode;

    internal static void Face(Vector3 ahead, Vector3 wanted)
    {
        var now = Maths.Look(ahead).ToAngles();
        var turn = new Vector2(Maths.WrapAngle(Maths.Look(wanted).ToAngles().Y - now.Y), Maths.WrapAngle(now.X - Maths.Look(wanted).ToAngles().X));
        var pixels = Vector2.Clamp(turn, new Vector2(-FASTEST_TURN), new Vector2(FASTEST_TURN)) / (Input.UnitsPerPixel * FpsActorController.instance!.mouseSensitivity);
        Input.Push(InputEvent.Move(Input.MousePosition, pixels));
    }
}
