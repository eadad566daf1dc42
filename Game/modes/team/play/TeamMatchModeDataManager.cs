namespace Q4;

/// <summary>Saves the current match on the device, so that it can continue after the game was closed or the connection was lost.</summary>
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
    /// Whether the server has already counted the match. The login has then sent everything that the player owns, and only the answer with
    /// the result was lost.
    /// </summary>
    public bool IsAlreadyCounted { get; set; }

    public void CommonSaveData() => Saves.Save(TEAMMATCH_COMMON_FILE_NAME, CommonData);

    public void Save() => Saves.Save(FILE_NAME, SaveData, isSerializationJson: false);

    public void Clear()
    {
        Saves.Delete(FILE_NAME);
        (m_SaveData, IsAlreadyCounted) = (null, false);
    }

    /// <summary>Called when another player logs in. A simulation that is still running is no longer needed.</summary>
    public void ResetMemoryData()
    {
        TeamMatches.OnSimulatorStop();
        (m_CommonData, m_SaveData, IsAlreadyCounted) = (null, null, false);
    }

    /// <summary>Reads the file again and returns whether a match was interrupted.</summary>
    public bool IsContinue()
    {
        m_SaveData = null;
        return SaveData.ContinueType != TeamMatchLocalSaveData.eCONTINUE_TYPE.NONE;
    }

    /// <summary>Called when the opponent and the course have been chosen. From here on the match can be continued.</summary>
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

    /// <summary>Called if the prepared match never began. A match that was left earlier stays saved.</summary>
    public void DiscardPreparedMatch()
    {
        Saves.UndoLastSave(FILE_NAME);
        m_SaveData = null;
    }

    /// <summary>Continues an interrupted match after the login, either with the choice of golfers or with the next hole.</summary>
    public void Continue()
    {
        bool isSimulated = SaveData.ContinueType == TeamMatchLocalSaveData.eCONTINUE_TYPE.INGAME;
        if (isSimulated && SaveData.PlayHoleCount == SaveData.BlueData.ShotDatas.Count)
        {
            SaveData.PlayHoleCount--; // shows the last hole again, and then sends the result
            Save();
        }
        if (UIWindowManager.Instance is { } windows)
        {
            windows.MenuOverwrite = isSimulated ? eMENU_MODE.TEAM_MATCH_INGAME : eMENU_MODE.TEAMMATCH_MAIN;
            windows.mConditionalEnterMenuMetadata = isSimulated ? TeamMatchPlayWindows.CreateMetadata(SaveData) : new Metadata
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
