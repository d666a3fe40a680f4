namespace Game;

/// <summary>A man of the staff in the command room, who moves now and then. His animator knows what each movement is.</summary>
public sealed class CampaignActor : Component
{
    /// <summary>The number of the man's job, see animators/staff.</summary>
    public int post;
    private Animator animator = null!;

    protected override void OnCreated()
    {
        animator = Get<Animator>()!;
        animator.SetInteger("post", post);
    }

    protected override void OnStarted() => Run(Live());

    private IEnumerator<Wait> Live()
    {
        yield return Pause(2, 5);
        while (true)
        {
            for (var moves = Dice.Show.Range(0, 3); moves > 0; moves--)
            {
                animator.SetTrigger("move");
                yield return Pause(2, 5);
            }
            animator.SetInteger("alt", Dice.Show.Range(1, 3));
            yield return Pause(3, 7);
            for (var moves = Dice.Show.Range(1, 3); moves > 0; moves--)
            {
                animator.SetTrigger("move");
                yield return Pause(3, 7);
            }
            animator.SetInteger("alt", 0);
            yield return Pause(2, 5);
        }
    }

    private static Wait Pause(float least, float most) => Wait.Seconds(Dice.Show.Range(least, most));
}
