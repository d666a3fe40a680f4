namespace Game;

/// <summary>Lets a Director script play the campaign as a player does: by clicks in the command room.</summary>
internal static class DirectedCampaign
{
    private const int PATIENCE = 60;

    /// <summary>
    /// "touch AnchorBay", "touch To the table": clicks a place on the map or a thing in the room. The view may first have to turn towards it.
    /// </summary>
    [Directed("touch")]
    private static IEnumerator<float> Touch(params string[] name)
    {
        var wanted = string.Join(' ', name);
        var eye = CommandRoomMainCamera.instance is { IsAlive: true } found ? found : throw new InvalidOperationException("the command room is not open");
        var thing = Scenes.FindObject(wanted) is { IsAlive: true } known ? known : throw new InvalidOperationException($"there is no {wanted}");
        for (var tries = 0; Vector2.Distance(Input.MousePosition, PlaceOf(thing)) > 2 || !(eye.hoverTarget && eye.hoverTarget.Object == thing); tries++)
        {
            if (tries > PATIENCE)
                throw new InvalidOperationException($"{wanted} cannot be clicked from here");
            Input.Push(InputEvent.Move(PlaceOf(thing), Vector2.Zero));
            yield return 0;
        }
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        do
            yield return 0;
        while (eye.IsInCameraTransition());
        yield return 0;
    }

    private static Vector2 PlaceOf(SceneObject thing)
    {
        var point = CommandRoomMainCamera.instance!.camera.WorldToScreen(thing.Transform.Position);
        return Vector2.Clamp(new Vector2(point.X, point.Y), Vector2.One, new Vector2(Window.Width - 1, Window.Height - 1));
    }

    /// <summary>For each place, who holds it and with how many battalions, such as B3 or R0; "-" if nobody holds it.</summary>
    [Reported("campaign")]
    private static object? Campaign => CampaignBase.instance is not { IsAlive: true } campaign || CampaignBase.cachedState is not { } state ? null : new
    {
        turn = state.turnNumber,
        mine = state.isPlayerTurn,
        gold = state.resources[campaign.playerTeam].availableResources[0],
        research = state.resources[campaign.playerTeam].availableResources[1],
        places = campaign.levels.ToDictionary(level => level.Name, level => level.owner < 0 ? "-" : $"{"BR"[level.owner]}{level.soldiers.Count}"),
    };
}
