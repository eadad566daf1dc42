namespace Plumefrolic;

/// <summary>A button that opens the notification settings. The bell swings if notifications are enabled for its subject.</summary>
public sealed class NoticeBell : Component
{
    static readonly Color SilentColor = new(0.5f, 0.5f, 0.5f);

    public eNOTICE_CALL m_Call;
    public ClipPlayer m_Swing;
    public Image m_Bell;

    SecondTicker ticker;
    Color ringingColor;

    protected override void OnCreated() => ringingColor = m_Bell.Color;

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        bool isEnabled = Options.EnableGamePush && m_Call switch
        {
            eNOTICE_CALL.DOME => Options.EnableTryModeEventPush,
            eNOTICE_CALL.TRICKS => Options.EnableLearningModeOpenPush,
            eNOTICE_CALL.CAMPUS => Options.EnableTeamActivityFinish,
            _ => Options.EnableHotTimeAllPush || Options.EnableHotTimeMatchPush || Options.EnableHotTimeSinglePush,
        };
        m_Bell.Color = isEnabled ? ringingColor : SilentColor;
        if (!isEnabled) m_Swing.Stop();
        else if (!m_Swing.Playing) m_Swing.Play("BELL_RING");
    }

    public void OnClickPushOption() => UIWindowManager.Instance?.ShowPopupOption()?.ShowNotificationsTab();
}

/// <summary>The subjects of notifications.</summary>
public enum eNOTICE_CALL
{
    /// <summary>Hours in which some rounds pay more.</summary>
    PAY,
    DOME,
    TRICKS,
    CAMPUS,
}
