namespace Q4;

/// <summary>Keeps the match that is played on the device, so that it can go on after the game was closed or lost.</summary>
public sealed class TeamMatchModeDataManager : Singleton<TeamMatchModeDataManager>
{
    const string FILE_NAME = "TEAM_MATCH_SAVE_FILE", TEAMMATCH_COMMON_FILE_NAME = "TEAM_MATCH_COMMON_FILE";

    TeamMatchCommonData? m_CommonData;
    TeamMatchLocalSaveData? m_SaveData;

    public TeamMatchCommonData CommonData =>
        m_CommonData ??= Saves.Load<TeamMatchCommonData>(TEAMMATCH_COMMON_FILE_NAME) ?? new TeamMatchCommonData();

    public TeamMatchLocalSaveData SaveData =>
        m_SaveData ??= Saves.Load<TeamMatchLocalSaveData>(FILE_NAME, isSerializationJson: false) ?? new TeamMatchLocalSaveData();

    /// <summary>
    /// The server has counted the match already, and the login has told of all that the player owns. Only its result wasn't heard.
    /// </summary>
    public bool IsPaid { get; set; }

    public void CommonSaveData() => Saves.Save(TEAMMATCH_COMMON_FILE_NAME, CommonData);

    public void Save() => Saves.Save(FILE_NAME, SaveData, isSerializationJson: false);

    public void Clear()
    {
        Saves.Delete(FILE_NAME);
        (m_SaveData, IsPaid) = (null, false);
    }

    /// <summary>Another player logs in. What is still being reckoned was the last one's.</summary>
    public void ResetMemoryData()
    {
        TeamMatches.OnSimulatorStop();
        (m_CommonData, m_SaveData, IsPaid) = (null, null, false);
    }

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
            SeasonID = TeamMatches.Data.SeasonId,
            OtherCharDefence = [.. opponent.defenseDeck],
            RedData = { UserInfo = opponent },
        };
        Save();
    }

    /// <summary>The match that was got ready never began. One that was left before waits as it did.</summary>
    public void TakeBack()
    {
        Saves.TakeBack(FILE_NAME);
        m_SaveData = null;
    }

    /// <summary>
    /// Leads from the login back into the match that was cut off: to the choice of its golfers, or to the hole that comes next.
    /// </summary>
    public void Continue()
    {
        bool isReckoned = SaveData.ContinueType == TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME;
        if (isReckoned && SaveData.PlayHoleCount == SaveData.BlueData.ShotDatas.Count)
        {
            SaveData.PlayHoleCount--; // the last hole is seen again, and then the result is told
            Save();
        }
        if (UIWindowManager.Instance is { } windows)
        {
            windows.MenuOverwrite = isReckoned ? eMENU_MODE.TEAM_MATCH_INGAME : eMENU_MODE.TEAMMATCH_MAIN;
            windows.mConditionalEnterMenuMetadata = isReckoned ? TeamMatchPlayWindows.Bag(SaveData) : new Metadata
            {
                {
                    "memberSelectData", new Metadata
                    {
                        { "STAGE", SaveData.StageID }, { "DEFENSEDECK", SaveData.OtherCharDefence.ToArray() },
                        { "otherUserInfo", SaveData.RedData.UserInfo },
                    }
                },
            };
        }
        SceneLogin.EnterLobby();
    }
}
