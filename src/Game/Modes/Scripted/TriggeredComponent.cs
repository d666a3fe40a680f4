namespace Game;

/// <summary>
/// Part of a <see cref="ScriptedMode"/>'s level that acts when one of its names is called. Capital and small letters count as the same.
/// </summary>
public abstract class TriggeredComponent : Component
{
    public string[] triggers = [];
    public bool onlyTriggerOnce;
    [State] public bool hasBeenTriggered;

    /// <summary>Acts if the component waits for this name. Returns false if it does not.</summary>
    public bool OnGlobalTrigger(string trigger)
    {
        if (onlyTriggerOnce && hasBeenTriggered)
            return false;
        var isMeant = false;
        for (var i = 0; i < triggers.Length && !(isMeant && onlyTriggerOnce); i++)
        {
            if (!triggers[i].Equals(trigger, StringComparison.OrdinalIgnoreCase))
                continue;
            Log.Info($"{Name} OnTrigger({triggers[i]})");
            try
            {
                OnTrigger(i);
            }
            catch (Exception failure)
            {
                Log.Failure(Name, failure);     // all others that wait for this name still act
            }
            hasBeenTriggered = isMeant = true;
        }
        return isMeant;
    }

    protected abstract void OnTrigger(int triggerIndex);
}
