namespace Q4;

/// <summary>Keeps the match that is played on the device, so that it can go on after the game was closed or lost.</summary>
public sealed class TeamMatchModeDataManager : Singleton<TeamMatchModeDataManager>
{
    const string FILE_NAME = "TEAM_MATCH_SAVE_FILE", TEAMMATCH_COMMON_FILE_NAME = "TEAM_MATCH_COMMON_FILE";
    const float FadeSeconds = 0.2f;

    TeamMatchCommonData? m_CommonData;
    TeamMatchLocalSaveData? m_SaveData;

    static LocalSaveManager Saves => LocalSaveManager.Instance;

    public TeamMatchCommonData CommonData => m_CommonData ??= Saves.Load<TeamMatchCommonData>(TEAMMATCH_COMMON_FILE_NAME) ?? new TeamMatchCommonData();

    public TeamMatchLocalSaveData SaveData => m_SaveData ??= Saves.Load<TeamMatchLocalSaveData>(FILE_NAME, isSerializationJson: false) ?? new TeamMatchLocalSaveData();

    /// <summary>A match goes on that has taken its ticket already.</summary>
    public bool bContinue { get; set; }

    public void CommonSaveData() => Saves.Save(TEAMMATCH_COMMON_FILE_NAME, CommonData);

    public void Save() => Saves.Save(FILE_NAME, SaveData, isSerializationJson: false);

    public void Clear()
    {
        Saves.Delete(FILE_NAME);
        (m_SaveData, bContinue) = (null, false);
    }

    /// <summary>Another player logs in.</summary>
    public void ResetMemoryData() => (m_CommonData, m_SaveData, bContinue) = (null, null, false);

    /// <summary>Whether a match was cut off. It is read anew.</summary>
    public bool IsContinue()
    {
        m_SaveData = null;
        return SaveData.ContinueType != TeamMatchLocalSaveData.eCONTINUE_TYPE.NONE;
    }

    /// <summary>Opponent and course are chosen: from here on the match can be taken up.</summary>
    public void SetReady(int stageId, TeamMatchUserInfo opponent)
    {
        m_SaveData = new TeamMatchLocalSaveData
        {
            ContinueType = TeamMatchLocalSaveData.eCONTINUE_TYPE.READY,
            StageID = stageId,
            OtherCharDefence = [.. opponent.defenseDeck],
            RedData = { UserInfo = opponent },
        };
        Save();
    }

    /// <summary>Leads back into the match that was cut off: to the choice of its golfers, or to the hole that was shown last.</summary>
    public void Continue()
    {
        TeamMatchLocalSaveData match = SaveData;
        if (match.ContinueType == TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME) UIWindowManager.Instance?.ShowTeamRankIngame(match);
        else if (match.ContinueType == TeamMatchLocalSaveData.eCONTINUE_TYPE.READY)
            UIWindowManager.Instance?.ChangeMenu(eMENU_MODE.TEAMMATCH_MAIN, new Metadata
            {
                {
                    "memberSelectData", new Metadata
                    {
                        { "STAGE", match.StageID }, { "DEFENSEDECK", match.OtherCharDefence.ToArray() }, { "otherUserInfo", match.RedData.UserInfo },
                    }
                },
            }, fadeInOutDuration: FadeSeconds);
    }
}
