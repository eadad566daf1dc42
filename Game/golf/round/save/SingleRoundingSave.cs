namespace Q4.GAME;

/// <summary>
/// Saves the current round. The server gets the result only at the end and otherwise just knows that a round is open, so an interrupted
/// round continues from this file after the next login.
/// </summary>
public sealed class SingleRoundingSave : Singleton<SingleRoundingSave>
{
    const string DIR_NAME = "ROUDINGSAVE";

    SingleRoundingData mSaveData = new();
    sGAME_NOT_GAME_HOLE_LOADING holeLoading = new();

    static SaveFile GetFile(long uid) => new(Path.Combine(ServerFolder.Current, DIR_NAME, $"{uid}"));

    /// <summary>Whether the player has been told that this round can't be saved.</summary>
    bool hasReportedError;

    /// <summary>Whether something has changed since the file was written.</summary>
    public bool ExistSaveData { get; private set; }

    /// <summary>The saved round that is being continued.</summary>
    public SingleRoundingData? LoadedRound { get; private set; }

    public bool IsContinue => LoadedRound is not null;

    /// <summary>The server's key of the round it has opened.</summary>
    public sbyte[] SaveKey => mSaveData.mSingleGameInfo.singleGameInfo.singleGameKey;

    /// <summary>The mode of the round that was last opened or left.</summary>
    public eSINGLE_GAME_MODE SaveMode => mSaveData.mSingleGameInfo.singleGameInfo.modeType;

    /// <summary>When the server opened the round.</summary>
    public DateTime BeginTime => TimeManager.SetTime(mSaveData.mSingleGameInfo.playTime);

    public sbyte[] LoadedKey => LoadedRound?.mSingleGameInfo.singleGameInfo.singleGameKey ?? [];

    public eSINGLE_GAME_MODE LoadedMode =>
        LoadedRound?.mSingleGameInfo.singleGameInfo.modeType ?? eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;

    public bool IsLoadedNearPin => LoadedRound?.gameRule == eGAME_RULE.NEARPIN;

    /// <summary>Team matches save their holes themselves.</summary>
    TeamMatchLocalSaveData? LoadedTeamMatch =>
        LoadedMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING ? TeamMatchSaves.SaveData : null;

    /// <summary>The number, on its course, of the hole where the saved round continues.</summary>
    public int LoadedHole
    {
        get
        {
            if (LoadedTeamMatch is { } match) return match.PlayHoleCount + 1;
            if (LoadedRound is not { } round) return 1;
            int holeIndex = SavedHole + (IsHoleOver(round) ? 1 : 0);
            uint hole = round.customCourseIds.Count > 0 ? round.customCourseIds.ElementAtOrDefault(holeIndex - 1)
                : CStageData.Instance.GetStage(round.m_stageId) is not { } stage ? 0
                : round.gameRule == eGAME_RULE.MATCH ? CTerrain.GetMatchHoles(stage).ElementAtOrDefault(holeIndex - 1)
                : stage.GetHoleIDByIndex(holeIndex);
            return CCourseData.Instance.GetHoleByID(hole)?.mHoleNumber ?? holeIndex;
        }
    }

    /// <summary>The place of the interrupted hole in the round, from 1.</summary>
    byte SavedHole => (byte)((LoadedRound?.m_saveHoleLoadingInfo.holeArrayIndex ?? 0) + 1);

    bool IsHoleOver(SingleRoundingData round) => round is { gameRule: eGAME_RULE.MATCH, mAIInfo: [var opponent, ..] }
        ? MatchReferee.IsHoleOver(round.mMyInfo.mRecords, opponent.round.mRecords, SavedHole, isPlayOff: false)
        : round.mMyInfo.mRecords.IsHoleEnd(SavedHole);

    /// <summary>Whether the saved round is finished and only its result must still be sent.</summary>
    public bool IsPlayedOut => LoadedTeamMatch is { } match ? match.IsDecided(match.PlayHoleCount)
        : LoadedRound is { } round && CStageData.Instance.GetStage(round.m_stageId) is { } stage && IsDecided(round, stage);

    /// <summary>Some rules end a round before its last hole.</summary>
    bool IsDecided(SingleRoundingData round, CStage stage)
    {
        (Records own, byte hole) = (round.mMyInfo.mRecords, SavedHole);
        return round.gameRule switch
        {
            eGAME_RULE.MATCH when round.mAIInfo is [var opponent, ..] =>
                MatchReferee.IsDecided(own, opponent.round.mRecords, hole, round.customCourseIds.Count > 1
                    ? round.customCourseIds.Count - 1 : stage.HoleCount),
            eGAME_RULE.STROKE_TAG_HOLE_CUT when own.IsHoleEnd(hole) && (own.GetHoleRecord(hole) ?? own.GetLastShotRecord()) is { } last =>
                hole >= stage.HoleCount || CUtil.GetScore(last.mShotCount, last.mPar) > Tricks.CurrentGameTable?.holeScore,
            eGAME_RULE.STROKE_TEAM when own.GetHoleRecord(hole) is not null =>
                hole >= stage.HoleCount || GameRuleSingleTeam.IsDecided(GameRuleSingleTeam.CountHoles(
                    [(own, true), .. round.mAIInfo.Select(
                        static other => (other.round.mRecords, other.team == NetAIPlayer.NPC_TEAM_TYPE.ALLY))]), stage.HoleCount - hole),
            eGAME_RULE.NEARPIN => round.mMinigameRecord is [.., >= 0f], // its only hole never ends
            _ => own.IsHoleEnd(stage.HoleCount),
        };
    }

    /// <summary>The stroke whose ball was on its way.</summary>
    public SavedStrike? LastShotInfo => LoadedRound is { mlstLastShot: [var last, ..] } round
        ? new(last.shotInfo, new ShotWind(round.mLastShotWindDirection, round.mLastShotWindSpeed), round.mLastShotShuttles,
            round.mLastShotBringsSkill) : null;

    public IReadOnlyList<HOLEINFO> GetSavedHoleInfoList() => mSaveData.mHoleInfoList;

    public IReadOnlyList<List<SHOT_INFO_SINGLE_GAME>> GetSavedHoleInfoSingleGameInList() => mSaveData.mListHoleInfoSingleGame;

    /// <summary>Clears the save for a new round.</summary>
    public void InitSaveData()
    {
        mSaveData = new SingleRoundingData();
        hasReportedError = false;
        Clear();
    }

    /// <summary>
    /// Saves the request for a new round before it is sent. If the connection breaks or the program ends before the round begins, the
    /// server reports it as open after the next login.
    /// </summary>
    public void SaveRequest(eSINGLE_GAME_MODE mode, IEnumerable<eCHAR_TYPE> team)
    {
        SetSingleGameStart(new sGAME_ANS_SINGLE_GAME_START { singleGameInfo = { modeType = mode } });
        mSaveData.mDeckList = [.. team];
        ExistSaveData = true;
        SaveChanges();
    }

    /// <summary>Whether the saved round was only requested and never confirmed by the server.</summary>
    public bool IsUnconfirmed => LoadedRound is { m_stageId: 0 } && LoadedKey.Text() == "";

    /// <summary>Whether the server's open round differs from the one requested here because another device has begun it since.</summary>
    public bool DiffersFrom(SINGLEGAMEINFO openRound) => IsUnconfirmed && openRound.modeType != LoadedMode;

    /// <summary>The server has opened a round, which also closes the previous one.</summary>
    public void SetSingleGameStart(sGAME_ANS_SINGLE_GAME_START start)
    {
        mSaveData.mSingleGameInfo = start;
        mSaveData.customCourseIds = start.singleGameInfo.modeType == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH
            ? [.. Matches.MatchHoleIds] : [];
        mSaveData.mCompetitionRound = start.singleGameInfo.modeType switch
        {
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR => start.playCount,
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL => Invitational.PlayRoundIndex,
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE => League.GetCurrentSingleLeagueGame()?.game_index ?? 0,
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI => PlayQuests.CurrentPlayQuest.questIndex,
            _ => start.singleGameInfo.actId,
        };
        if (!IsContinue) holeLoading = new sGAME_NOT_GAME_HOLE_LOADING(); // no hole has begun
    }

    /// <summary>
    /// Returns the saved round if it had been set up. A round that was only requested starts as a new one, with the requested team.
    /// </summary>
    public SingleRoundingData? Resume(ref IReadOnlyList<eCHAR_TYPE> team)
    {
        if (LoadedRound is not { m_stageId: 0 } request) return LoadedRound;
        team = request.mDeckList;
        Clear();
        return null;
    }

    /// <summary>The conditions of the hole in play.</summary>
    public sGAME_NOT_GAME_HOLE_LOADING HoleLoadingInfo => holeLoading;

    public void SetHoleLoadingInfo(sGAME_NOT_GAME_HOLE_LOADING loading) => holeLoading = loading;

    /// <summary>Changes the announced wind of the hole.</summary>
    public void SetHoleLoadingInfoWindChange(double windspeed) => holeLoading.envWindPower = windspeed;

    /// <summary>
    /// Adds the position of the skill box to the hole's conditions, so that it stands in the same place when the recording is watched.
    /// </summary>
    /// <param name="line">0 for no box.</param>
    public void SetHoleLoadingInfoSkillBox(int line, int offset) =>
        (holeLoading.fieldEventPos, holeLoading.fieldEventRange) = ((byte)line, (short)offset);

    public void FlushHoleInfoList(HOLEINFO holeInfo) => mSaveData.mHoleInfoList.Add(holeInfo);

    /// <param name="holeIndex">From 1.</param>
    public void FlushHoleInfoListAsSingleGame(int holeIndex, SHOT_INFO_SINGLE_GAME shotInfoSingleGame)
    {
        List<List<SHOT_INFO_SINGLE_GAME>> holes = mSaveData.mListHoleInfoSingleGame;
        while (holes.Count < holeIndex) holes.Add([]);
        holes[holeIndex - 1].Add(shotInfoSingleGame);
    }

    /// <summary>The last stroke was taken back: the server never hears of it.</summary>
    public void RemoveLastShot()
    {
        if (mSaveData.mListHoleInfoSingleGame is [.., { Count: > 0 } strokes]) strokes.RemoveAt(strokes.Count - 1);
    }

    /// <summary>
    /// The hole is already recorded. If the program ends before the result is sent, the hole isn't recorded a second time.
    /// </summary>
    public void ClearTimelines()
    {
        if (!IsRoundResumable) return;
        mSaveData.mMyInfo.mRecords.ShotTimelineList.Clear();
        ExistSaveData = true;
    }

    /// <summary>Whether the current round can be left and continued later.</summary>
    public static bool IsRoundResumable =>
        Room is { Host.RemembersRound: false, IsReplayMode: false, IsGameTipMode: false, IsBuiltInTutorialMode: false }
        && Room.SingleGameMode != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;

    /// <summary>Whether there is a round that the server hasn't closed yet, either left or in play.</summary>
    public static bool HasOpenRound => GetFile(Login.playerID).Exists;

    /// <summary>Saves the current state of the round.</summary>
    /// <param name="immediate">Writes it to the file at once.</param>
    /// <param name="lastShotInfo">The shot whose ball is on its way.</param>
    public void Save(bool immediate, sGAME_NOT_GAME_SHOT1? lastShotInfo = null)
    {
        if (!IsRoundResumable) return;
        mSaveData.m_stageId = Terrain.mCurStage.mID;
        mSaveData.gameRule = Room.m_GameRuleType;
        (mSaveData.m_saveHoleLoadingInfo, mSaveData.m_extraTimeHoleInfo) = (holeLoading, Terrain.PlayOff ?? new());
        mSaveData.mAIInfo = [.. Room.Players.OfType<NetAIPlayer>().Select(SavedOpponent.Of)];
        mSaveData.mMyInfo = CUtil.DeepCopy(Room.m_tMyPlayer.mRoundingRecords);
        mSaveData.mDeckList = [.. Room.m_tMyPlayer.GetPlayDeckInfo().Select(static golfer => golfer.charType)];
        mSaveData.mMyProfileData = CUtil.DeepCopy(PlayerProfile.Instance.MyProfileData);
        mSaveData.mMinigameRecord = NearPin.GetDistanceRecordList();
        mSaveData.mCaddieMissionCount = CaddieMissionManager.Instance.CountToSave;
        mSaveData.mlstLastShot = lastShotInfo is null ? [] : [lastShotInfo];
        (mSaveData.mLastShotWindDirection, mSaveData.mLastShotWindSpeed) =
            (Terrain.m_sCurWindDirection, Terrain.m_fCurWindSpeed);
        (mSaveData.mLastShotShuttles, mSaveData.mLastShotBringsSkill) =
            (CGauge.Instance.GetGaugeShuttleCount(), CPlayerManager.MyPlayerInstance()?.IsSkillFromPress == true);
        mSaveData.mPromisedSkill = InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx;
        ExistSaveData = true;
        if (immediate) SaveChanges();
    }

    /// <summary>Writes unsaved changes to the file. Called whenever the round may end against the player's will.</summary>
    public void SaveChanges()
    {
        if (!ExistSaveData) return;
        // the opponent's ball may have reached the green by now
        if (CaddieMissionManager.Instance.IsCaddieMissionActive())
            mSaveData.mCaddieMissionCount = CaddieMissionManager.Instance.CountToSave;
        if (Room.IsSingleLeaguePlayQuest) PlayQuests.SaveLocalData(); // otherwise a repeated stroke would count twice for the task
        try
        {
            GetFile(Login.playerID).Write(DataSerializer.Serialize(mSaveData));
            ExistSaveData = false;
            VexaSocialManager.Instance.CountShotAchievements();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ProtoException)
        {
            Log.Warn($"The round can't be saved: {exception.Message}");
            if (!hasReportedError) UIWindowManager.Instance?.ShowInstancePopup("ROUND_NOT_KEPT");
            hasReportedError = true;
        }
    }

    /// <summary>The round is over and needs no saving.</summary>
    public void DiscardChanges() => ExistSaveData = false;

    /// <summary>The server hasn't opened the requested round. A round that was left earlier stays saved.</summary>
    public void UndoRequest()
    {
        if (Room.IsSingleLeaguePlayQuest) PlayQuestManager.RestoreLocalData(Room.SingleGameMode);
        if (!ExistSaveData) GetFile(Login.playerID).UndoLastSave(); // otherwise it never reached the file
        DiscardChanges();
    }

    /// <summary>
    /// The server has closed the round. Any round that it reports as open from now on is a different one, perhaps begun on another device.
    /// </summary>
    public void DeleteRound()
    {
        DiscardChanges();
        GetFile(Login.playerID).TryDelete();
        Replays.DeleteAIAutoPlayData();
    }

    /// <summary>Loads the round that a player left. False if this device has none or its format is from another version.</summary>
    public bool Load(long uid)
    {
        DiscardChanges(); // only the file counts for rounds before this login
        LoadedRound = GetFile(uid).Read(static bytes =>
        {
            var data = new SingleRoundingData();
            if (!DataSerializer.Deserialize(bytes, data) || !data.mMyInfo.mRecords.SortHoleRecord()
                || !data.mAIInfo.TrueForAll(static opponent => opponent.round.mRecords.SortHoleRecord()))
                throw new InvalidDataException("It isn't a round of this version.");
            return data;
        });
        // a team match can't continue without its opponent
        if (LoadedMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TEAM_RANKING && !TeamMatchSaves.IsContinue()) Clear();
        if (LoadedRound is null) return false;
        mSaveData = LoadedRound;
        Matches.MatchHoleIds = LoadedRound.customCourseIds;
        int holes = mSaveData.m_saveHoleLoadingInfo.holeArrayIndex + 1;
        if (mSaveData.mHoleInfoList.Count > holes) mSaveData.mHoleInfoList.RemoveRange(holes, mSaveData.mHoleInfoList.Count - holes);
        // a new version may have lost its course
        return LoadedTeamMatch is not null || LoadedRound.m_stageId == 0 || CStageData.Instance.GetStage(LoadedRound.m_stageId) is not null;
    }

    public void Clear() => LoadedRound = null;

    /// <summary>The result of a saved round that the player gives up without returning to it.</summary>
    public SINGLEGAMERESULT MakeResultFromLoadData() =>
        LoadedRound is not { } round || CStageData.Instance.GetStage(round.m_stageId) is not { } stage
        ? new SINGLEGAMERESULT()
        : new SINGLEGAMERESULT
        {
            actId = round.mCompetitionRound,
            scoreInfo = IsLoadedNearPin ? RoomManager.MakeNearPinScoreInfo(round.mMyInfo, round.mMinigameRecord)
                : RoomManager.MakeScoreInfo(round.mMyInfo, stage),
        };

    public IReadOnlyList<HOLEINFO> GetLoadedHoleInfoList() => LoadedRound?.mHoleInfoList ?? [];

    public IReadOnlyList<List<SHOT_INFO_SINGLE_GAME>> GetLoadedHoleInfoSingleGameInList() => LoadedRound?.mListHoleInfoSingleGame ?? [];

    /// <summary>The round's longest shots, in metres.</summary>
    public static ROUNDBESTINFO GetRoundBestInfo()
    {
        Records records = Room.m_tMyPlayer.mRoundingRecords.mRecords;
        return new()
        {
            bestDrive = records.bestDriveDistance, bestChipin = records.bestChipinDistance,
            bestLongPutting = records.bestLongPuttingDistace
        };
    }

    /// <summary>The consumables used in the saved round, which only this device knows.</summary>
    public List<SPEND_ITEM> GetSpendRecordFromLoadData() => LoadedRound?.mMyInfo.mSpendRecords.TotalSpendItem ?? [];

    /// <summary>Deducts what the saved round has used up, because the server's inventory still includes it.</summary>
    public void ReapplySpentItems() =>
        Network.PushBackRcvPacket(SpendItemRecords.MakeSpendUsePacket(GetSpendRecordFromLoadData()), Interface.SESSION_TYPE.GAME);

    bool HasTask => LoadedMode is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_EVENT or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRI
        or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEARNING;

    /// <summary>
    /// Continues the saved round as if the server had just opened it. For a round that the server never confirmed, the server's own answer
    /// follows.
    /// </summary>
    public bool ContinueGame()
    {
        if (LoadedTeamMatch is not null)
        {
            if (IsUnconfirmed) return true;
            TeamMatchSaves.Continue();
            Clear(); // the match is restored already, and the next watched round must not use this one
            return true;
        }
        if (LoadedRound is null || HasTask && !PlayQuests.LoadLocalData()) return false;
        Room.SingleGameMode = LoadedMode;
        if (LoadedMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL) Invitational.PlayRoundIndex = LoadedRound.mCompetitionRound;
        if (LoadedMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE)
            League.ResumeRound(LoadedRound.mCompetitionRound, LoadedRound.mMyInfo.mRecords);
        PlayerProfile.Instance.ResumeRound(LoadedRound.mMyProfileData, LoadedRound.mMyInfo.mRecords.GetLastShotRecord());
        for (int shot = 0; shot < LoadedRound.mMinigameRecord.Count; shot++)
            NearPin.SetRemainDistanceListAsShotNumber(shot + 1, LoadedRound.mMinigameRecord[shot]);
        if (LastShotInfo is not null) LoadedRound.mMyInfo.mSpendRecords.FlushSpendItem(); // used for the ball that is still moving
        ReapplySpentItems();
        if (!IsUnconfirmed) Network.PushBackRcvPacket(LoadedRound.mSingleGameInfo, Interface.SESSION_TYPE.GAME);
        return true;
    }

    /// <summary>Restores all participants and loads the interrupted hole.</summary>
    public void OnStartGameForContinue()
    {
        if (LoadedRound is null) return;
        NetPlayerMy me = Room.m_tMyPlayer;
        Room.DelPlayer(me.userVexaKey);
        me.ResumeRound(LoadedRound.mMyInfo);
        Room.AddPlayer(me);
        foreach (SavedOpponent opponent in LoadedRound.mAIInfo) Room.AddPlayer(new NetAIPlayer(opponent));
        Room.MakeGameResult();
        InGameDataManager.Instance.m_nNextTurnGetSpecialSkillAbilityIdx = LoadedRound.mPromisedSkill;
        if (LoadedRound.mHoleInfoList.Count == 0)
        {
            Clear(); // the round was left before its first hole, which begins as usual
            return;
        }
        CStage stage = Terrain.mCurStage;
        if (LoadedRound.m_saveHoleLoadingInfo.holeArrayIndex >= stage.HoleCount) stage.StartExtraHole();
        if (LoadedRound.m_extraTimeHoleInfo.startShotCnt > 0)
            (Room.CurGameRule as GameRuleMatch)?.AnnouncedPlayOff = LoadedRound.m_extraTimeHoleInfo;
        Network.PushNotice(LoadedRound.m_saveHoleLoadingInfo);
    }
}
