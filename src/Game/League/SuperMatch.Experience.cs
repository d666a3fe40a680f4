namespace Game;

/// <summary>Gives the player experience for finished tasks and for advertisements that he watches.</summary>
public sealed partial class SuperMatch
{
    /// <summary>
    /// Gives the player double the reward of a finished task. Where he must watch an advertisement for that, he is first asked whether he
    /// wants the double reward or the single one.
    /// </summary>
    public void OnClickGetTaskExpShowMsg(int i)
    {
        TaskIndex = i;
        if (RewardGate.MustWatch)
            m_TaskMsgPanel!.SetActive(true);
        else
            Grant(i, 2 * LeagueRules.TASK_EXPERIENCE);
    }

    public void OnClickSingleEXP() => Grant(TaskIndex, LeagueRules.TASK_EXPERIENCE);

    public void OnClickDoubleEXP()
    {
        // By the time the answer comes, the player may be looking at another task.
        var task = TaskIndex;
        m_TaskMsgPanel!.SetActive(false);
        RewardGate.Ask(this, () => Grant(task, 2 * LeagueRules.TASK_EXPERIENCE));
    }

    public void OnClickAdExp() => m_adLevelMsgPanel!.SetActive(true);
    public void OnClickCancelBtn() => m_adLevelMsgPanel!.SetActive(false);

    public void OnClickConfirmBtn()
    {
        m_adLevelMsgPanel!.SetActive(false);
        RewardGate.Ask(this, () =>
        {
            SuperMacthMangger.SetMacthExp(AD_EXPERIENCE);
            UpdateWindow();
        });
    }

    private void Grant(int task, int experience)
    {
        m_TaskMsgPanel!.SetActive(false);
        // Gives nothing when another day has begun meanwhile; then the task shows that.
        LeagueRules.ClaimTask(task, experience);
        tasks[task].Show();
        UpdateWindow();
    }
}
