namespace Plumefrolic;

/// <content>What the game calls the player back for. Without the first of them, the others don't count.</content>
public sealed partial class UIPopupOption
{
    static readonly (Func<bool> IsOn, Action<bool> Set)[] Notices =
    [
        (static () => Options.EnableGamePush, static isOn => Options.EnableGamePush = isOn),
        (static () => Options.EnableEventModeTicketFullPush, static isOn => Options.EnableEventModeTicketFullPush = isOn),
        (static () => Options.EnableTryModeEventPush, static isOn => Options.EnableTryModeEventPush = isOn),
        (static () => Options.EnableLearningModeOpenPush, static isOn => Options.EnableLearningModeOpenPush = isOn),
        (static () => Options.EnableTeamActivityFinish, static isOn => Options.EnableTeamActivityFinish = isOn),
        (static () => Options.EnableNightPush, static isOn => Options.EnableNightPush = isOn),
    ];

    /// <summary>Whose double pay the player wants to hear of.</summary>
    static readonly (bool All, bool Match, bool Single)[] Pay = [(true, true, true), (false, true, false), (false, false, true), (false, false, false)];

    public Q4Toggle[] m_NoticesOn;
    public Q4Toggle[] m_NoticesOff;

    /// <summary>All, matches, the league, and none.</summary>
    public Q4Toggle[] m_PayNotices;

    /// <summary>All that don't count without the first.</summary>
    public UIGroup m_NoticeKinds;

    const float Locked = 0.4f;

    const int NoticesTab = 3;

    public void ShowNoticesTab() => toggleButtonArray[NoticesTab].IsOn = true;

    void ShowNotices()
    {
        for (int i = 0; i < Notices.Length; i++)
        {
            Show(m_NoticesOn[i], m_NoticesOff[i], Notices[i].IsOn());
            m_NoticesOn[i].Changed.Add(Notices[i].Set);
        }
        ShowPayNotices();
        m_NoticesOn[0].Changed.Add(LockNotices);
        LockNotices(Options.EnableGamePush);
    }

    void ShowPayNotices()
    {
        int chosen = Array.IndexOf(Pay, (Options.EnableHotTimeAllPush, Options.EnableHotTimeMatchPush, Options.EnableHotTimeSinglePush));
        for (int i = 0; i < Pay.Length; i++)
        {
            int choice = i;
            m_PayNotices[i].SetQuietly(i == Math.Max(chosen, 0));
            m_PayNotices[i].Changed.Add(isOn =>
            {
                if (isOn) (Options.EnableHotTimeAllPush, Options.EnableHotTimeMatchPush, Options.EnableHotTimeSinglePush) = Pay[choice];
            });
        }
    }

    void LockNotices(bool isOn) => (m_NoticeKinds.Interactable, m_NoticeKinds.Alpha) = (isOn, isOn ? 1f : Locked);
}
