namespace Plumefrolic;

/// <content>The player's choice of notifications.</content>
public sealed partial class GameOptionManager
{
    const string FirstInitLocalPush = "firstInitLocalPush", LearningOpen = "learningModeOpenPush", DomeEvent = "trymodeEventOpenPush",
        CampusFinish = "teamActivityFinishPush", TicketsFull = "eventTicketFullPush", LeaguePays = "singleHottimePush",
        MatchPays = "matchHottimePush";

    /// <summary>The notifications with a default in the table, and the settings key of each.</summary>
    static readonly (string Choice, eLOCAL_PUSH_MODE_TYPE Mode, eLOCAL_PUSH_GAMEMODE_TYPE Game, eLOCAL_PUSH_TRIGGER_TYPE Trigger)[] Kinds =
    [
        (LearningOpen, eLOCAL_PUSH_MODE_TYPE.LEARNING, eLOCAL_PUSH_GAMEMODE_TYPE.EVENT, eLOCAL_PUSH_TRIGGER_TYPE.START),
        (DomeEvent, eLOCAL_PUSH_MODE_TYPE.TRI, eLOCAL_PUSH_GAMEMODE_TYPE.EVENT, eLOCAL_PUSH_TRIGGER_TYPE.START),
        (CampusFinish, eLOCAL_PUSH_MODE_TYPE.TEAMACTIVITY, eLOCAL_PUSH_GAMEMODE_TYPE.NULL, eLOCAL_PUSH_TRIGGER_TYPE.COMPLETE),
        (TicketsFull, eLOCAL_PUSH_MODE_TYPE.EVENT, eLOCAL_PUSH_GAMEMODE_TYPE.NULL, eLOCAL_PUSH_TRIGGER_TYPE.TICKET_FULL),
        (LeaguePays, eLOCAL_PUSH_MODE_TYPE.HOTTIME, eLOCAL_PUSH_GAMEMODE_TYPE.SINGLE, eLOCAL_PUSH_TRIGGER_TYPE.START),
        (MatchPays, eLOCAL_PUSH_MODE_TYPE.HOTTIME, eLOCAL_PUSH_GAMEMODE_TYPE.MATCH, eLOCAL_PUSH_TRIGGER_TYPE.START),
    ];

    /// <summary>Sets all notifications that the player hasn't chosen yet to the table's defaults, once.</summary>
    public void SetFirstLocalPushSetting()
    {
        if (GetBoolean(FirstInitLocalPush, usual: false)) return;
        foreach ((string choice, eLOCAL_PUSH_MODE_TYPE mode, eLOCAL_PUSH_GAMEMODE_TYPE game, eLOCAL_PUSH_TRIGGER_TYPE trigger) in Kinds)
            if (!Stored.Has(choice) && PushManager.Instance.GetPushData(mode, game, trigger) is { } row)
                SetBoolean(choice, row.pushDefault);
        SetBoolean(FirstInitLocalPush, true);
    }

    public bool EnableGamePush
    {
        get => GetBoolean("gamePush", usual: true);
        set => SetBoolean("gamePush", value);
    }

    /// <summary>Notifications at night. In Korea they require the player's consent.</summary>
    public bool EnableNightPush
    {
        get => GetBoolean("nightPush", usual: GetAutoLanageBySystemLanguage() != eLanguage.kor);
        set => SetBoolean("nightPush", value);
    }

    /// <summary>When bonus hours of any kind begin.</summary>
    public bool EnableHotTimeAllPush
    {
        get => GetBoolean("allHottimePush", usual: true);
        set => SetBoolean("allHottimePush", value);
    }

    public bool EnableHotTimeMatchPush
    {
        get => GetBoolean(MatchPays, usual: true);
        set => SetBoolean(MatchPays, value);
    }

    /// <summary>When bonus hours of the league begin.</summary>
    public bool EnableHotTimeSinglePush
    {
        get => GetBoolean(LeaguePays, usual: true);
        set => SetBoolean(LeaguePays, value);
    }

    /// <summary>A notification when the tickets for the fairs are complete again.</summary>
    public bool EnableEventModeTicketFullPush
    {
        get => GetBoolean(TicketsFull, usual: true);
        set => SetBoolean(TicketsFull, value);
    }

    /// <summary>When a trick opens that isn't available every day.</summary>
    public bool EnableLearningModeOpenPush
    {
        get => GetBoolean(LearningOpen, usual: true);
        set => SetBoolean(LearningOpen, value);
    }

    /// <summary>When the dome becomes easier.</summary>
    public bool EnableTryModeEventPush
    {
        get => GetBoolean(DomeEvent, usual: true);
        set => SetBoolean(DomeEvent, value);
    }

    /// <summary>When golfers have finished their activity on the campus.</summary>
    public bool EnableTeamActivityFinish
    {
        get => GetBoolean(CampusFinish, usual: true);
        set => SetBoolean(CampusFinish, value);
    }
}
