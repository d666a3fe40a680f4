namespace Game;

/// <summary>
/// Calls a name of the <see cref="ScriptedMode"/> once, when the player comes into the <see cref="TriggerVolume"/> on the same object.
/// </summary>
public sealed class TriggerArea : Component
{
    public string trigger = "";
    /// <summary>
    /// The spawner of the soldiers who must be in the area together with the player. The name is called only when all of them who are still
    /// alive are there.
    /// </summary>
    public ActorSpawner? companions;

    protected override void OnFrame()
    {
        var player = ActorManager.instance.player;
        if (!player || !IsHere(player) || companions && !(companions.hasBeenTriggered && companions.bots.TrueForAll(bot => bot.dead || IsHere(bot))))
            return;
        Enabled = false;
        ScriptedMode.Trigger(trigger);
    }

    private bool IsHere(Actor actor) => !actor.dead && Get<TriggerVolume>()!.PointIsInVolume(actor.Position());
}
