/*
 * Colours a flag graphic by the owner of a spawn point: SetSpawn sets the first colour, then
 * starts a routine that polls the point, so that nobody has to report a change.
 */
namespace Game;

/// <summary>A small flag on the screen that shows which side holds one spawn point; it blinks while the point is fought over.</summary>
public sealed class BattleFlagPanel : Component
{
    public Graphic? targetGraphic;
    [State] public SpawnPoint? spawn;
    private bool blink;

    public void SetSpawn(SpawnPoint spawn)
    {
        this.spawn = spawn;
        SetOwner(spawn.owner);
        StopRoutines();
        Run(ShowOwner(spawn));
    }

    public void SetOwner(int team) => Fade(team, 0.2f);

    private IEnumerator<Wait> ShowOwner(SpawnPoint spawn)
    {
        // A plain spawn point ends the loop at once and keeps the colour from SetSpawn.
        while (spawn is CapturePoint { IsAlive: true } point)
        {
            var isTaken = point.owner != point.pendingOwner;
            if (isTaken || point.isContested)
            {
                // A contested point blinks between its owner's colour and neutral; once it is
                // neutralized (owner -1, pendingOwner 1), between neutral and team 1.
                Fade(blink ? point.owner : isTaken ? point.pendingOwner : CapturePoint.NEUTRAL_TEAM, 0.3f);
                blink = !blink;
                yield return Wait.Seconds(0.5f);
            }
            else
            {
                Fade(point.owner, 0.1f);
                blink = false;
                yield return Wait.Seconds(0.2f);
            }
        }
    }

    private void Fade(int team, float seconds) =>
        targetGraphic!.CrossFadeColor(ColorScheme.SignColor(team), seconds, ignoreTimeScale: true, useAlpha: false);
}
