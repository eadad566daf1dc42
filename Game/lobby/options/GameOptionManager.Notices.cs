namespace Plumefrolic;

/// <content>The player's choice of notifications.</content>
public sealed partial class GameOptionManager
{
    const string DefaultsAppliedKey = "firstInitLocalPush", LearningOpenKey = "learningModeOpenPush", DomeEventKey = "trymodeEventOpenPush",
        CampusFinishKey = "teamActivityFinishPush", TicketsFullKey = "eventTicketFullPush", LeagueBonusHoursKey = "singleHottimePush",
        MatchBonusHoursKey = "matchHottimePush";

    /// <summary>The notifications with a default in the table, and the settings key of each.</summary>
    static readonly (string Key, eLOCAL_PUSH_MODE_TYPE Mode, eLOCAL_PUSH_GAMEMODE_TYPE Game,
        eLOCAL_PUSH_TRIGGER_TYPE Trigger)[] NotificationKinds =
    [
        (LearningOpenKey, eLOCAL_PUSH_MODE_TYPE.LEARNING, eLOCAL_PUSH_GAMEMODE_TYPE.EVENT, eLOCAL_PUSH_TRIGGER_TYPE.START),
        (DomeEventKey, eLOCAL_PUSH_MODE_TYPE.TRI, eLOCAL_PUSH_GAMEMODE_TYPE.EVENT, eLOCAL_PUSH_TRIGGER_TYPE.START),
        (CampusFinishKey, eLOCAL_PUSH_MODE_TYPE.TEAMACTIVITY, eLOCAL_PUSH_GAMEMODE_TYPE.NULL, eLOCAL_PUSH_TRIGGER_TYPE.COMPLETE),
        (TicketsFullKey, eLOCAL_PUSH_MODE_TYPE.EVENT, eLOCAL_PUSH_GAMEMODE_TYPE.NULL, eLOCAL_PUSH_TRIGGER_TYPE.TICKET_FULL),
        (LeagueBonusHoursKey, eLOCAL_PUSH_MODE_TYPE.HOTTIME, eLOCAL_PUSH_GAMEMODE_TYPE.SINGLE, eLOCAL_PUSH_TRIGGER_TYPE.START),
        (MatchBonusHoursKey, eLOCAL_PUSH_MODE_TYPE.HOTTIME, eLOCAL_PUSH_GAMEMODE_TYPE.MATCH, eLOCAL_PUSH_TRIGGER_TYPE.START),
    ];

    /// <summary>Sets all notifications that the player hasn't chosen yet to the table's defaults, once.</summary>
    public void SetFirstLocalPushSetting()
    {
        if (GetBoolean(DefaultsAppliedKey, defaultValue: false)) return;
        foreach ((string key, eLOCAL_PUSH_MODE_TYPE mode, eLOCAL_PUSH_GAMEMODE_TYPE game,
            eLOCAL_PUSH_TRIGGER_TYPE trigger) in NotificationKinds)
            if (!StoredSettings.Has(key) && PushManager.Instance.GetPushData(mode, game, trigger) is { } row)
                SetBoolean(key, row.pushDefault);
        SetBoolean(DefaultsAppliedKey, true);
    }

    public bool EnableGamePush
    {
        get => GetBoolean("gamePush", defaultValue: true);
        set => SetBoolean("gamePush", value);
    }

    /// <summary>Notifications at night. In Korea they require the player's consent.</summary>
    public bool EnableNightPush
    {
        get => GetBoolean("nightPush", defaultValue: GetAutoLanageBySystemLanguage() != eLanguage.kor);
        set => SetBoolean("nightPush", value);
    }

    /// <summary>When bonus hours of any kind begin.</summary>
    public bool EnableHotTimeAllPush
    {
        get => GetBoolean("allHottimePush", defaultValue: true);
        set => SetBoolean("allHottimePush", value);
    }

    public bool EnableHotTimeMatchPush
    {
        get => GetBoolean(MatchBonusHoursKey, defaultValue: true);
        set => SetBoolean(MatchBonusHoursKey, value);
    }

    /// <summary>When bonus hours of the league begin.</summary>
    public bool EnableHotTimeSinglePush
    {
        get => GetBoolean(LeagueBonusHoursKey, defaultValue: true);
        set => SetBoolean(LeagueBonusHoursKey, value);
    }

    /// <summary>A notification when the tickets for the fairs are complete again.</summary>
    public bool EnableEventModeTicketFullPush
    {
        get => GetBoolean(TicketsFullKey, defaultValue: true);
        set => SetBoolean(TicketsFullKey, value);
    }

    /// <summary>When a trick opens that isn't available every day.</summary>
    public bool EnableLearningModeOpenPush
    {
        get => GetBoolean(LearningOpenKey, defaultValue: true);
        set => SetBoolean(LearningOpenKey, value);
    }

    /// <summary>When the dome becomes easier.</summary>
    public bool EnableTryModeEventPush
    {
        get => GetBoolean(DomeEventKey, defaultValue: true);
        set => SetBoolean(DomeEventKey, value);
    }

    /// <summary>When golfers have finished their activity on the campus.</summary>
    public bool EnableTeamActivityFinish
    {
        get => GetBoolean(CampusFinishKey, defaultValue: true);
        set => SetBoolean(CampusFinishKey, value);
    }
}
