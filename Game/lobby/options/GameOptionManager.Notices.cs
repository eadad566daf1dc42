namespace Plumefrolic;

/// <content>Whether the game may call the player back.</content>
public sealed partial class GameOptionManager
{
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
