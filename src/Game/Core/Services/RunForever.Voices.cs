namespace Game;

/// <summary>Chooses the next voice clip or phrase where several take turns.</summary>
public sealed partial class RunForever
{
    /// <summary>For each voice cue, the index of the clip that it plays next. Whoever plays the clip sets the next index.</summary>
    public int DieTime, RevoerTime, KillTime, DJSTime, XueLiangTime;
    /// <summary>The number of the phrase that announces the next capture: for captures by the player's side, and by the enemy.</summary>
    public int OwnerPatyWord, EmyPatyWord;
    /// <summary>
    /// Whether the cue for low health, and the one for kills, may be played now; and whether the one for coming back to life must wait.
    /// </summary>
    public bool IsCanShowXLVoice = true, IsKillEmyVoice = true, DaoJisssss;

    private void CryVictory(ActorDied death)
    {
        if (!death.IsKillOfPlayer || !IsKillEmyVoice)
            return;
        Run(KillEmyTime());
        MusicCollider.ChangeBgm(MusicPlayer.Kill, KillTime);
        KillTime = (KillTime + 1) % 3;
    }

    private void GreetPlayer(ActorSpawned life)
    {
        if (life.Actor.aiControlled || DaoJisssss)
            return;
        Run(DaoJsssss());
        MusicCollider.ChangeBgm(MusicPlayer.Back, RevoerTime);
        RevoerTime = (RevoerTime + 1) % 2;
    }

    /// <summary>Keeps the cue for low health from coming again too soon.</summary>
    public IEnumerator<Wait> XueLiangJGTime()
    {
        IsCanShowXLVoice = false;
        yield return Wait.Seconds(30);
        IsCanShowXLVoice = true;
    }

    /// <summary>Keeps the cue for kills from coming again too soon.</summary>
    public IEnumerator<Wait> KillEmyTime()
    {
        IsKillEmyVoice = false;
        yield return Wait.Seconds(10);
        IsKillEmyVoice = true;
    }

    /// <summary>Keeps the cue for coming back to life from coming again too soon.</summary>
    public IEnumerator<Wait> DaoJsssss()
    {
        DaoJisssss = true;
        yield return Wait.Seconds(10);
        DaoJisssss = false;
    }
}
