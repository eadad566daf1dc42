namespace Q4;

/// <summary>The games between clans: the server's data about the current one, and the player's way to a stage.</summary>
public sealed partial class ClanWarManager : Singleton<ClanWarManager>
{
    const int SeasonResultFlag = 1, GameResultFlag = 2;

    public eCLANWAR_MATCH_STATE mClanWarMatchState;

    /// <summary>The room that the player is in; 0 for none.</summary>
    public ushort m_nJoinRoomIndex;

    /// <summary>The stage that the player has chosen.</summary>
    public int StageID { get; set; }

    /// <summary>Null until the server has sent it.</summary>
    public CLUB_WAR_CLIENT_MAIN_UI? ClanUIInfo { get; private set; }

    /// <summary>Whether the stages can be played, according to the server.</summary>
    public bool IsPlayTime =>
        ClanUIInfo?.scheduleInfo.scheduleInfo is { seasonPeriod: eCLUB_WAR_SEASON_PERIOD.OPEN, gamePeriod: eCLUB_WAR_GAME_PERIOD.PLAYING };

    public CLUB_WAR_CLIENT_MAIN_UI_MODIFIABLE ClanWarModifiable { get; private set; } = new();

    public CLUB_WAR_PLAY_COUNT PlayCountInfo { get; private set; } = new();

    public List<CLUB_WAR_STAGE_PLAY_COUNT> StagePlayCounts { get; private set; } = [];

    /// <summary>The season's clans, the best first.</summary>
    public List<CLUB_WAR_RANK> RankingList { get; set; } = [];

    public CLUB_WAR_RANK MyClanRanking { get; set; } = new();

    /// <summary>The results of the clan's games in this season, the latest first.</summary>
    public List<CLUB_WAR_SEASON_RECORD> SeasonRecordInfos { get; set; } = [];

    /// <summary>Leaves the server for games between clans.</summary>
    public void ReturnToGameServer()
    {
        LeaveRoom();
        Room.Reset();
        Network.ReturnToGameServer();
        if (mClanWarMatchState != eCLANWAR_MATCH_STATE.LOBBY) mClanWarMatchState = eCLANWAR_MATCH_STATE.NONE;
    }

    public void LeaveRoom() => m_nJoinRoomIndex = 0;

    /// <summary>Forgets the room to which the player was on the way.</summary>
    public void CancelJoining() => (mClanWarMatchState, m_nJoinRoomIndex) = (eCLANWAR_MATCH_STATE.NONE, 0);

    /// <summary>Whether the next room is requested with a tester's message.</summary>
    public bool CheatCreateRoom { get; set; }

    public void CreateRoom()
    {
        (CheatCreateRoom ? Network.GAME_REQ_CHEAT_ROOM_CREATE_CLUB_WAR_MATCH(StageID)
            : Network.GAME_REQ_ROOM_CREATE_CLUB_WAR_MATCH(StageID)).Await();
        CheatCreateRoom = false;
    }

    /// <summary>Joins the room of a clan member with a golfer who hasn't played yet.</summary>
    public void AcceptClanWarMatch(ushort roomIndex, int stageID, Action onAccepted) => CheckStateBeforeEnterRoom(stageID, () =>
    {
        onAccepted();
        (m_nJoinRoomIndex, StageID, mClanWarMatchState) = (roomIndex, stageID, eCLANWAR_MATCH_STATE.RECEIVE);
        Network.GAME_REQ_MULTIPLAY_CHANNEL_MOVE(eCHANNEL_TYPE.CLUB_MODE).Await();
    });

    public void SetClanWarMainUIInfo(CLUB_WAR_CLIENT_MAIN_UI info)
    {
        ClanUIInfo = info;
        UpdateResultBadges();
    }

    public void SetClanWarMainModifiable(sGAME_ANS_CLUB_WAR_MAIN_MODIFIABLE answer) =>
        (ClanWarModifiable, PlayCountInfo, StagePlayCounts) = (answer.mainModifiableInfo, answer.myPlayCountInfo, answer.myStagePlayCounts);

    /// <summary>Clears the data when the player changes the clan.</summary>
    public void ClearClanWarInfo()
    {
        ClanUIInfo = null;
        UpdateResultBadges();
    }

    /// <summary>Whether there is a finished game whose reward the player hasn't received.</summary>
    public bool HasResult => HasResultFlag(GameResultFlag);

    /// <summary>The same for a season.</summary>
    public bool HasSeasonResult => HasResultFlag(SeasonResultFlag);

    /// <summary>Requests a result. The server sends one at a time, games before seasons. Closing one requests the next.</summary>
    public void RequestResult()
    {
        if (ClanWarResultPopup.IsOpen) return;
        if (HasResult) Network.GAME_REQ_CLUB_WAR_RESULT_GAME().Await();
        else if (HasSeasonResult) Network.GAME_REQ_CLUB_WAR_RESULT_SEASON().Await();
    }

    bool HasResultFlag(int flag) => ClanUIInfo is { } info && (info.resultNoti & flag) != 0;

    /// <summary>Marks the result of the last game as seen.</summary>
    public void MarkResultAsSeen() => RemoveResultFlag(GameResultFlag);

    public void MarkSeasonResultAsSeen() => RemoveResultFlag(SeasonResultFlag);

    void RemoveResultFlag(int flag)
    {
        if (ClanUIInfo is { } info) info.resultNoti = (byte)(info.resultNoti & ~flag);
        UpdateResultBadges();
    }

    void UpdateResultBadges()
    {
        TickerModel.Instance.SetNode("Club_War_GameReward", HasResult);
        TickerModel.Instance.SetNode("Club_War_SeasonReward", HasSeasonResult);
    }

    /// <summary>The settings of a stage in this game, or null.</summary>
    public CLUB_WAR_MAP? GetClanWarMapInfo(uint stageID) => ClanUIInfo?.mapInfos.Find(map => map.stageId == stageID);

    /// <summary>Shows the special rules of a stage.</summary>
    /// <param name="row">The template for the rows.</param>
    /// <returns>The number of rules.</returns>
    public static int ShowRules(SceneObject row, int stageID)
    {
        InGameSpecialRuleData[] visibleRules =
            [.. (War.GetClanWarMapInfo((uint)stageID)?.specialRules ?? []).Select(SpecialRules.GetSpecialRuleDataByIndex)
                .OfType<InGameSpecialRuleData>().Where(static rule => rule.display)];
        List<UI_PlayQuestSpecialRuleIcon> rows = UIUtil.CreateGameObject<UI_PlayQuestSpecialRuleIcon>(row, visibleRules.Length);
        for (int i = 0; i < visibleRules.Length; i++) rows[i].SetData(visibleRules[i]);
        return visibleRules.Length;
    }

    /// <summary>The number of the stage in the game, starting with 1; 0 for other stages.</summary>
    public int GetStageNumber(int stageID) => (ClanUIInfo?.mapInfos.FindIndex(map => map.stageId == stageID) ?? -1) + 1;

    /// <summary>The best first.</summary>
    public List<CLUB_WAR_CLIENT_USER_SCORE> GetClanWarUserScore(int stageID) =>
        ClanWarModifiable.stageScores.Find(stage => stage.stageId == stageID)?.userScores ?? [];

    /// <summary>The points of both clans on a stage.</summary>
    public (int Mine, int Theirs) GetStagePoints(int stageID)
    {
        (int mine, int theirs) = (0, 0);
        foreach (CLUB_WAR_USER_SCORE_RANK score in GetClanWarUserScore(stageID).Select(static user => user.userScoreRank))
            if (IsOurs(score)) mine += score.rankPoint;
            else theirs += score.rankPoint;
        return (mine, theirs);
    }

    public bool IsOurs(CLUB_WAR_USER_SCORE_RANK score) => score.userClubScore.clubUniqueId == ClanUIInfo?.myClub.clubUniqueId;

    /// <summary>How many stages each clan leads.</summary>
    public (int Mine, int Theirs) GetClanWarSiegeScore()
    {
        int[] leads =
            [.. (ClanUIInfo?.mapInfos ?? []).Select(map => GetStagePoints(map.stageId) is var (mine, theirs) ? mine.CompareTo(theirs) : 0)];
        return (leads.Count(static lead => lead > 0), leads.Count(static lead => lead < 0));
    }

    public bool IsUseDeck(eCHAR_TYPE golfer) => (PlayCountInfo.usedCharBitData & 1 << (int)golfer) != 0;

    /// <summary>Golfers who haven't played in this game.</summary>
    public List<eCHAR_TYPE> UnusedGolfers => [.. Golfers.PlayableCharacters.Where(golfer => !IsUseDeck(golfer))];

    /// <summary>Fetches the current state of the game. Players without a clan have nothing to fetch.</summary>
    public static void SendClanWarMainUIPacket(Action onDone) => Network.networkInfoHelper.RequestInfos(!Clans.HasMyClan() ? []
        : [eSERVER_GAME_REQ.GAME_REQ_CLUB_WAR_MAIN, eSERVER_GAME_REQ.GAME_REQ_CLUB_WAR_MAIN_MODIFIABLE,
            eSERVER_GAME_REQ.GAME_REQ_CLUB_WAR_REGISTERED_INFO], onDone);

    /// <summary>Selects the golfer for the next stage.</summary>
    public static void ChangeDeck(eCHAR_TYPE golfer, Action onDone) =>
        Network.GAME_REQ_CHAR_DECK_CHANGE(eCHAR_DECK_TYPE.CLUB_MATCH, [golfer]).Await(onDone);
}
