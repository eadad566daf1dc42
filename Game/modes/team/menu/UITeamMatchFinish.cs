namespace Plumefrolic;

/// <summary>The break between two seasons: counts down to the next one, and then opens its menu.</summary>
public sealed class UITeamMatchFinish : UIMenuBase
{
    /// <summary>Days, hours, minutes, seconds.</summary>
    public Q4Text[] m_timeText;

    DateTime m_newSeasonOpenTime;
    SecondTicker ticker;

    /// <param name="metadata">"nextSeasonReadyEnd" is the start of the next season.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_newSeasonOpenTime = metadata.Get("nextSeasonReadyEnd", TeamMatches.GetTeamMatchSeasonTime(true));
        ShowTime();
    }

    void ShowTime()
    {
        TimeSpan timeLeft = ServerClock.GetRemainTime(m_newSeasonOpenTime);
        if (timeLeft < TimeSpan.Zero) timeLeft = TimeSpan.Zero;
        m_timeText[0].text = CTextData.GetTextFormat("MESSAGE_TIME_DAY", timeLeft.Days);
        m_timeText[1].text = CTextData.GetTextFormat("MESSAGE_TIME_HOUR", timeLeft.Hours);
        m_timeText[2].text = CTextData.GetTextFormat("MESSAGE_TIME_MIN", timeLeft.Minutes);
        m_timeText[3].text = CTextData.GetTextFormat("MESSAGE_TIME_SEC", timeLeft.Seconds);
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        ShowTime();
        if (TeamMatches.IsNextSeasonReady && Windows.CanChangeMenu(eMENU_MODE.TEAMMATCH_MAIN))
            TeamMatches.CheckTeamMatchFinishTimeAndRunMenu();
    }
}
