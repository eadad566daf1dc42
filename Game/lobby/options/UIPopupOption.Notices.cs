namespace Plumefrolic;

/// <content>The notifications that the player wants. If the first kind is off, none of the others are sent.</content>
public sealed partial class UIPopupOption
{
    /// <summary>The indexes of some kinds. The last one isn't a kind: it allows all of them at night.</summary>
    const int Game = 0, AllPay = 1, MatchPay = 2, LeaguePay = 3, Night = 8;

    const float Locked = 0.4f;

    const int NoticesTab = 2;

    static readonly (Func<bool> IsOn, Action<bool> Set)[] Notices =
    [
        (static () => Options.EnableGamePush, static isOn => Options.EnableGamePush = isOn),
        (static () => Options.EnableHotTimeAllPush, static isOn => Options.EnableHotTimeAllPush = isOn),
        (static () => Options.EnableHotTimeMatchPush, static isOn => Options.EnableHotTimeMatchPush = isOn),
        (static () => Options.EnableHotTimeSinglePush, static isOn => Options.EnableHotTimeSinglePush = isOn),
        (static () => Options.EnableEventModeTicketFullPush, static isOn => Options.EnableEventModeTicketFullPush = isOn),
        (static () => Options.EnableTryModeEventPush, static isOn => Options.EnableTryModeEventPush = isOn),
        (static () => Options.EnableLearningModeOpenPush, static isOn => Options.EnableLearningModeOpenPush = isOn),
        (static () => Options.EnableTeamActivityFinish, static isOn => Options.EnableTeamActivityFinish = isOn),
        (static () => Options.EnableNightPush, static isOn => Options.EnableNightPush = isOn),
    ];

    /// <summary>A switch for each of <see cref="Notices"/>.</summary>
    public Q4Toggle[] m_NoticesOn;
    public Q4Toggle[] m_NoticesOff;

    /// <summary>The kinds that depend on the first one.</summary>
    public UIGroup m_NoticeKinds;

    /// <summary>The kinds of bonus hours.</summary>
    public UIGroup m_PayKinds;

    /// <summary>
    /// Korea requires consent for notifications at night. Elsewhere the switch only appears if they are off, so that the player can turn
    /// them on again.
    /// </summary>
    public SceneObject nightPushObject;

    public void ShowNoticesTab() => toggleButtonArray[NoticesTab].IsOn = true;

    void ShowNotices()
    {
        Options.SetFirstLocalPushSetting();
        for (int i = 0; i < Notices.Length; i++)
        {
            int kind = i;
            Show(m_NoticesOn[i], m_NoticesOff[i], Notices[i].IsOn());
            m_NoticesOn[i].Changed.Add(isOn => SetNotice(kind, isOn));
        }
        nightPushObject.Active = Options.Language == GameOptionManager.eLanguage.kor || !Options.EnableNightPush;
        LockNotices();
    }

    void SetNotice(int kind, bool isOn)
    {
        Notices[kind].Set(isOn);
        if (kind == Game && !isOn)
        {
            for (int other = AllPay; other < Night; other++) m_NoticesOff[other].IsOn = true;
        }
        else if (kind == AllPay)
        {
            foreach (int pay in (ReadOnlySpan<int>)[MatchPay, LeaguePay]) (isOn ? m_NoticesOn : m_NoticesOff)[pay].IsOn = true;
        }
        LockNotices();
    }

    void LockNotices()
    {
        Lock(m_NoticeKinds, !Options.EnableGamePush);
        bool isOneOn = Options.EnableHotTimeMatchPush || Options.EnableHotTimeSinglePush; // may be on without the option for all hours
        Lock(m_PayKinds, !Options.EnableHotTimeAllPush && !isOneOn);
    }

    static void Lock(UIGroup kinds, bool isLocked) => (kinds.Interactable, kinds.Alpha) = (!isLocked, isLocked ? Locked : 1f);
}
