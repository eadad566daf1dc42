namespace Plumefrolic;

/// <content>What the game calls the player back for. Without the first of them, the others don't count.</content>
public sealed partial class UIPopupOption
{
    static readonly (Func<bool> IsOn, Action<bool> Set)[] Notices =
    [
        (static () => Options.EnableGamePush, static isOn => Options.EnableGamePush = isOn),
        (static () => Options.EnableHotTimeAllPush, SetPay),
        (static () => Options.EnableEventModeTicketFullPush, static isOn => Options.EnableEventModeTicketFullPush = isOn),
        (static () => Options.EnableTryModeEventPush, static isOn => Options.EnableTryModeEventPush = isOn),
        (static () => Options.EnableLearningModeOpenPush, static isOn => Options.EnableLearningModeOpenPush = isOn),
        (static () => Options.EnableTeamActivityFinish, static isOn => Options.EnableTeamActivityFinish = isOn),
        (static () => Options.EnableNightPush, static isOn => Options.EnableNightPush = isOn),
    ];

    public Q4Toggle[] m_NoticesOn;
    public Q4Toggle[] m_NoticesOff;

    const int NoticesTab = 3;

    public void ShowNoticesTab() => toggleButtonArray[NoticesTab].IsOn = true;

    /// <summary>In whatever mode it is.</summary>
    static void SetPay(bool isOn) => Options.EnableHotTimeAllPush = Options.EnableHotTimeMatchPush = Options.EnableHotTimeSinglePush = isOn;

    void ShowNotices()
    {
        for (int i = 0; i < Notices.Length; i++)
        {
            Show(m_NoticesOn[i], m_NoticesOff[i], Notices[i].IsOn());
            m_NoticesOn[i].Changed.Add(Notices[i].Set);
        }
        m_NoticesOn[0].Changed.Add(LockNotices);
        LockNotices(Options.EnableGamePush);
    }

    void LockNotices(bool isOn)
    {
        for (int i = 1; i < Notices.Length; i++) m_NoticesOn[i].Interactable = m_NoticesOff[i].Interactable = isOn;
    }
}
