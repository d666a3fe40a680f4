namespace Game;

/// <summary>Lets a Director script use the game's maps as a player does, with the mouse. Places are given by their coordinates in the level.</summary>
internal static class DirectedMap
{
    /// <summary>"map 40 -20" clicks at this place on the map that is open, "map 40 -20 right" does so with the right button.</summary>
    [Directed("map")]
    private static IEnumerator<float> Click(float x, float z, string button = "left")
    {
        Input.Push(InputEvent.Move(At(x, z), Vector2.Zero));
        yield return 0;
        var key = button == "right" ? KeyCode.Mouse1 : KeyCode.Mouse0;
        Input.Push(InputEvent.Down(key));
        Input.Push(InputEvent.Up(key));
        yield return 0;
    }

    /// <summary>"draw 40 -20 80 60": moves the mouse from one place of the map to another with the button held down.</summary>
    [Directed("draw")]
    private static IEnumerator<float> Drag(float fromX, float fromZ, float toX, float toZ)
    {
        Input.Push(InputEvent.Move(At(fromX, fromZ), Vector2.Zero));
        yield return 0;
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        yield return 0;
        Input.Push(InputEvent.Move(At(toX, toZ), Vector2.Zero));
        yield return 0;
        yield return 0;
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        yield return 0;
    }

    private static Vector2 At(float x, float z)
    {
        var place = MinimapCamera.WorldToMinimapScreenPosition(new Vector3(x, DirectedPlayer.GroundAt(x, z), z));
        return new Vector2(place.X, place.Y);
    }

    /// <summary>The orders that the player has given to his whole side, as texts.</summary>
    [Reported("plan")]
    private static string[] Plan => OrderManager.instance ? [.. OrderManager.instance.playerOrders.Select(order => $"{order.type} {order.target!.Name}")] : [];
}
