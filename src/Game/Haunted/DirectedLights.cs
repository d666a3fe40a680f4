namespace Game;

/// <summary>Lets a Director script's player follow the trail of lights with mouse and keys.</summary>
internal static class DirectedLights
{
    private const float NEAR = 1;

    /// <summary>Gives the player all scrolls, as if he had found them.</summary>
    [Directed("scrolls")]
    private static void TakeScrolls()
    {
        for (var number = 1; number <= HalloweenScripture.COUNT; number++)
            Preferences.Set(HalloweenScripture.KeyOf(number), 1);
    }

    /// <summary>The player walks along the lights to the place where they lead, and stops <c>before</c> metres away from it.</summary>
    [Directed("lights")]
    private static IEnumerator<float> Follow(float seconds = 200, float before = NEAR)
    {
        for (var end = Clock.Time + seconds; SpiritTrack.instance is not { IsAlive: true, tracks.Length: > 0 };)
            yield return Clock.Time < end ? 0 : throw new TimeoutException("no lights have come");
        var (track, player) = (SpiritTrack.instance, ActorManager.instance.player!);
        var begin = track.tracks[track.encounterIndex].Head;
        if (Vector3.Distance(begin, player.Position()) > SpiritTrack.REVEAL_TRACK_DISTANCE)
            for (var walk = DirectedWalk.Go(begin.X, begin.Z); walk.MoveNext();)
                yield return walk.Current;
        var (leg, step, ahead) = (track.encounterIndex, 0, DirectedWalk.KeyOf(KestinInput.KeyBinds.Vertical));
        var lights = track.tracks[leg];
        for (var end = Clock.Time + seconds; track.encounterIndex == leg && !player.dead;)
        {
            if (Clock.Time > end)
                throw new TimeoutException($"he has come to {player.Position()}, the lights to {lights.Head}");
            var way = (lights.Path[step] - player.Position()).ToGround();
            if (Vector3.Distance(lights.Path[^1], player.Position()) < before && lights.Progress >= lights.PathLength)
                break;
            if (way.Length() < NEAR && step < lights.ProgressIndex)
                step++;
            DirectedWalk.Face(player.controller.FacingDirection(), way);
            Input.Push(way.Length() > NEAR ? InputEvent.Down(ahead) : InputEvent.Up(ahead));
            yield return 0;
        }
        Input.Push(InputEvent.Up(ahead));
        yield return 0;
    }

    /// <summary>
    /// How many scrolls the player has, where the trail begins, how long its legs are, how much of each is steep, and the steepest ground below
    /// it in degrees.
    /// </summary>
    [Reported("lights")]
    private static object? Lights => SpiritTrack.instance is not { IsAlive: true } track ? null : new
    {
        scrolls = SpiritTrack.GetScrolls().Count(isCollected => isCollected), leg = track.encounterIndex,
        metres = track.tracks.Select(leg => leg.PathLength).ToArray(), begin = track.tracks.FirstOrDefault()?.Path[0],
        steep = track.tracks.Select(leg => leg.Path.Count(static step => SpiritTrack.SlopeAt(step) > 40)).ToArray(),
        steepest = track.tracks.Select(leg => leg.Path.Max(SpiritTrack.SlopeAt)).ToArray(),
    };
}
