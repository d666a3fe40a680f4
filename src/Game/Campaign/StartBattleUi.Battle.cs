/*
 * Plays out a battle whose result is already fixed; nothing here changes who wins. AutoBattle
 * starts PlayBattle, which swaps the defenders' pieces for the screen's own, starts side routines
 * for the shots and the falling pieces, and pushes the survivors about meanwhile. At the end it
 * calls EndBattle, which hands the result to the campaign and closes the screen. Closing stops the
 * routines, so the timings must let the last piece fall before that.
 */
namespace Game;

/// <summary>Shows a battle that the player does not fight himself: the pieces on the map move, shoot and fall over.</summary>
public sealed partial class StartBattleUi
{
    private const int PUSHES = 5, SHOTS = 15;
    private static readonly Vector3 muzzle = new(0, 0.05f, 0.05f);

    public ParticleSystem[] autoBattleParticles = [];
    public AudioSource? voice;
    public AudioClip[] shots = [];
    public float autoBattlePositionWobble = 0.01f, autoBattleAngleWobble = 20;

    private IEnumerator<Wait> PlayBattle(BattleResult result)
    {
        var level = targetLevel!;
        // Teams are numbered 0 and 1, so 1 - owner is the other side: a place owned by 1 is
        // attacked by 0.
        var (attacker, defender) = (1 - level.owner, level.owner);
        // Attackers are counted by the pieces that Open has made visible, so this must happen
        // before any of them falls.
        var (attacking, defending) = (attackers.Count(token => token.Object.ActiveSelf), level.soldiers.Count);
        buttonContainer!.SetActive(false);
        for (var i = 0; i < defending; i++)
            TakeThePlaceOf(level.soldiers[i], defenders[i], defenderRoots[i]);
        yield return Wait.Seconds(1);

        // The remaining battalions are indexed by team number, not by role.
        var (attackersLeft, defendersLeft) = (result.remainingBattalions[attacker], result.remainingBattalions[defender]);
        Log.Info($"Auto battle result, Attacker: {attacker}, Defender: {defender}, Winner {result.winningTeam}");
        Log.Info($"Attackers: {attacking} attacked, {attackersLeft} remaining.");
        Log.Info($"Defenders: {defending} defended, {defendersLeft} remaining.");
        // Losses are the difference: 5 attackers with 2 remaining make 3 pieces fall. A
        // winningTeam that is neither side makes both count as losers.
        FallLater(attackers, attacking - attackersLeft, result.winningTeam != attacker);
        FallLater(defenders, defending - defendersLeft, result.winningTeam != defender);
        Run(Shoot());
        // Five pushes of 0.4 seconds and the final 0.5 give about 2.5 seconds, which leaves room
        // for 15 shots at up to 0.15 seconds each (2.25) and for the last fall, which begins at
        // 1.7.
        for (var push = 0; push < PUSHES; push++)
        {
            foreach (var token in attackers.Concat(defenders))
                if (token.Object.ActiveSelf)
                    token.TransitionToLocalOffset(new Vector3(Wobble(autoBattlePositionWobble), 0, Wobble(autoBattlePositionWobble)), Maths.FromAngles(0, Wobble(autoBattleAngleWobble), 0));
            yield return Wait.Seconds(0.4f);
        }
        yield return Wait.Seconds(0.5f);
        EndBattle();
    }

    private static void TakeThePlaceOf(SoldierMiniature real, SoldierMiniature shown, Transform root)
    {
        shown.Object.SetActive(true);
        shown.Transform.SetPlace(real.Transform.Position, real.Transform.Rotation);
        shown.TransitionToRootTransform(root, useArcTransition: false);
        real.Object.SetLayerOfTree(SoldierMiniature.LAYER);
    }

    /// <summary>
    /// Makes the pieces that a side loses fall over one by one. The side that loses the battle keeps its last piece until the end.
    /// </summary>
    private void FallLater(SoldierMiniature[] side, int losses, bool hasLost)
    {
        // Pieces fall from the front of the array, where the visible ones are. With 3 losses on
        // the losing side, the first two fall after 0.4 to 1.5 seconds and the third after 1.7.
        for (var i = 0; i < losses; i++)
            Run(Fall(side[i], hasLost && i == losses - 1 ? 1.7f : Dice.Show.Range(0.4f, 1.5f)));
    }

    private static IEnumerator<Wait> Fall(SoldierMiniature token, float delay)
    {
        yield return Wait.Seconds(delay);
        // The death animation returns how long to wait before the piece may be hidden.
        yield return Wait.Seconds(token.PlayDeathAnimation());
        token.Object.SetActive(false);
    }

    private IEnumerator<Wait> Shoot()
    {
        for (var shot = 0; shot < SHOTS; shot++)
        {
            yield return Wait.Seconds(Dice.Show.Range(0.1f, 0.15f));
            var token = Dice.Show.Pick(Dice.Show.Chance(0.5f) ? attackers : defenders);
            // A hidden or dying piece doesn't shoot, and its turn is lost rather than passed on,
            // so fewer than 15 shots may be heard.
            if (!token.Object.ActiveSelf || token.IsDying)
                continue;
            foreach (var particles in autoBattleParticles)
            {
                particles.Transform.Position = token.Transform.ToWorldPoint(muzzle);
                particles.Emit(1);
            }
            if (voice)
                voice.PlayOneShot(Dice.Show.Pick(shots), 0.5f);
        }
    }

    private static float Wobble(float most) => Dice.Show.Range(-most, most);
}
