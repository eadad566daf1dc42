namespace Plumefrolic;

/// <content>Whether the game may call the player back.</content>
public sealed partial class GameOptionManager
{
    const string FirstInitLocalPush = "firstInitLocalPush";

    /// <summary>The first time that the player looks at them, the kinds of notices are set as the table has them.</summary>
    public void SetFirstLocalPushSetting()
    {
        if (GetBoolean(FirstInitLocalPush, usual: false)) return;
        EnableLearningModeOpenPush = IsUsual(eLOCAL_PUSH_MODE_TYPE.LEARNING, eLOCAL_PUSH_GAMEMODE_TYPE.EVENT, eLOCAL_PUSH_TRIGGER_TYPE.START, EnableLearningModeOpenPush);
        EnableTryModeEventPush = IsUsual(eLOCAL_PUSH_MODE_TYPE.TRI, eLOCAL_PUSH_GAMEMODE_TYPE.EVENT, eLOCAL_PUSH_TRIGGER_TYPE.START, EnableTryModeEventPush);
        EnableTeamActivityFinish = IsUsual(eLOCAL_PUSH_MODE_TYPE.TEAMACTIVITY, eLOCAL_PUSH_GAMEMODE_TYPE.NULL, eLOCAL_PUSH_TRIGGER_TYPE.COMPLETE, EnableTeamActivityFinish);
        EnableEventModeTicketFullPush = IsUsual(eLOCAL_PUSH_MODE_TYPE.EVENT, eLOCAL_PUSH_GAMEMODE_TYPE.NULL, eLOCAL_PUSH_TRIGGER_TYPE.TICKET_FULL, EnableEventModeTicketFullPush);
        EnableHotTimeSinglePush = IsUsual(eLOCAL_PUSH_MODE_TYPE.HOTTIME, eLOCAL_PUSH_GAMEMODE_TYPE.SINGLE, eLOCAL_PUSH_TRIGGER_TYPE.START, EnableHotTimeSinglePush);
        EnableHotTimeMatchPush = IsUsual(eLOCAL_PUSH_MODE_TYPE.HOTTIME, eLOCAL_PUSH_GAMEMODE_TYPE.MATCH, eLOCAL_PUSH_TRIGGER_TYPE.START, EnableHotTimeMatchPush);
        SetBoolean(FirstInitLocalPush, true);
    }

    static bool IsUsual(eLOCAL_PUSH_MODE_TYPE mode, eLOCAL_PUSH_GAMEMODE_TYPE game, eLOCAL_PUSH_TRIGGER_TYPE trigger, bool missing) =>
        PushManager.Instance.GetPushData(mode, game, trigger)?.pushDefault ?? missing;

    public bool EnableGamePush
    {
        get => GetBoolean("gamePush", usual: true);
        set => SetBoolean("gamePush", value);
    }

    /// <summary>In Korea nobody is called at night who hasn't asked for it.</summary>
    public bool EnableNightPush
    {
        get => GetBoolean("nightPush", usual: GetAutoLanageBySystemLanguage() != eLanguage.kor);
        set => SetBoolean("nightPush", value);
    }

    /// <summary>When something pays more, whatever it is.</summary>
    public bool EnableHotTimeAllPush
    {
        get => GetBoolean("allHottimePush", usual: true);
        set => SetBoolean("allHottimePush", value);
    }

    public bool EnableHotTimeMatchPush
    {
        get => GetBoolean("matchHottimePush", usual: true);
        set => SetBoolean("matchHottimePush", value);
    }

    /// <summary>When the league pays more.</summary>
    public bool EnableHotTimeSinglePush
    {
        get => GetBoolean("singleHottimePush", usual: true);
        set => SetBoolean("singleHottimePush", value);
    }

    /// <summary>When a fair's tickets are complete again.</summary>
    public bool EnableEventModeTicketFullPush
    {
        get => GetBoolean("eventTicketFullPush", usual: true);
        set => SetBoolean("eventTicketFullPush", value);
    }

    /// <summary>When a trick opens that isn't there every day.</summary>
    public bool EnableLearningModeOpenPush
    {
        get => GetBoolean("learningModeOpenPush", usual: true);
        set => SetBoolean("learningModeOpenPush", value);
    }

    /// <summary>When the dome is easier.</summary>
    public bool EnableTryModeEventPush
    {
        get => GetBoolean("trymodeEventOpenPush", usual: true);
        set => SetBoolean("trymodeEventOpenPush", value);
    }

    /// <summary>When golfers are back from the campus.</summary>
    public bool EnableTeamActivityFinish
    {
        get => GetBoolean("teamActivityFinishPush", usual: true);
        set => SetBoolean("teamActivityFinishPush", value);
    }
}
