namespace Plumefrolic;

/// <content>The notifications that the player wants. If the first kind is off, none of the others are sent.</content>
public sealed partial class UIPopupOption
{
    /// <summary>The indexes of some kinds. The last one isn't a kind: it allows all of them at night.</summary>
    const int AllNotifications = 0, AllBonusHours = 1, MatchBonusHours = 2, LeagueBonusHours = 3, Night = 8;

    const float LockedAlpha = 0.4f;

    const int NotificationsTab = 2;

    static readonly (Func<bool> IsOn, Action<bool> Set)[] Notifications =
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

    /// <summary>A switch for each of <see cref="Notifications"/>.</summary>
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

    public void ShowNotificationsTab() => toggleButtonArray[NotificationsTab].IsOn = true;

    void ShowNotifications()
    {
        Options.SetFirstLocalPushSetting();
        for (int i = 0; i < Notifications.Length; i++)
        {
            int kind = i;
            Show(m_NoticesOn[i], m_NoticesOff[i], Notifications[i].IsOn());
            m_NoticesOn[i].Changed.Add(isOn => SetNotification(kind, isOn));
        }
        nightPushObject.Active = Options.Language == GameOptionManager.eLanguage.kor || !Options.EnableNightPush;
        LockNotifications();
    }

    void SetNotification(int kind, bool isOn)
    {
        Notifications[kind].Set(isOn);
        if (kind == AllNotifications && !isOn)
        {
            for (int other = AllBonusHours; other < Night; other++) m_NoticesOff[other].IsOn = true;
        }
        else if (kind == AllBonusHours)
        {
            foreach (int bonusHours in (ReadOnlySpan<int>)[MatchBonusHours, LeagueBonusHours])
                (isOn ? m_NoticesOn : m_NoticesOff)[bonusHours].IsOn = true;
        }
        LockNotifications();
    }

    void LockNotifications()
    {
        Lock(m_NoticeKinds, !Options.EnableGamePush);
        bool isAnyOn = Options.EnableHotTimeMatchPush || Options.EnableHotTimeSinglePush; // may be on without the option for all hours
        Lock(m_PayKinds, !Options.EnableHotTimeAllPush && !isAnyOn);
    }

    static void Lock(UIGroup kinds, bool isLocked) => (kinds.Interactable, kinds.Alpha) = (!isLocked, isLocked ? LockedAlpha : 1f);
}
