namespace Game;

/// <summary>Calls a name of the <see cref="ScriptedMode"/> when the player comes into the <see cref="TriggerVolume"/> on the same object, once.</summary>
public sealed class TriggerArea : Component
{
    public string trigger = "";

    protected override void OnFrame()
    {
        var player = ActorManager.instance.player;
        if (!player || player.dead || !Get<TriggerVolume>()!.PointIsInVolume(player.Position()))
            return;
        Enabled = false;
        ScriptedMode.Trigger(trigger);
    }
}
