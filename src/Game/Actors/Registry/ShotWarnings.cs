namespace Game;

/// <summary>Warns bots of shots that come near them, at the moment when the shot passes.</summary>
public sealed class ShotWarnings : Component
{
    private readonly List<(AiActorController Bot, Vector3 From, float Due)> pending = new(256);

    public void Add(AiActorController bot, Vector3 from, float due) => pending.Add((bot, from, due));

    protected override void OnFrame()
    {
        for (var i = pending.Count - 1; i >= 0; i--)
        {
            var (bot, from, due) = pending[i];
            if (due > Clock.Time)
                continue;
            pending[i] = pending[^1];
            pending.RemoveAt(pending.Count - 1);
            if (bot)
                bot.MarkTakingFireFrom(from);
        }
    }
}
