using Q4.GAME;

namespace Plumefrolic;

/// <content>
/// Participants that this device plays from recordings: opponents, and the player who is being watched. They strike at the recorded times,
/// and their shots are processed like all others.
/// </content>
public abstract partial class GameRuleBase
{
    /// <summary>Negative keys belong to no account.</summary>
    const long FirstOpponentKey = -20000;

    /// <summary>The recording that defines the weather and cups of the round, because its strokes only fit those.</summary>
    public static ReplayRoundData? BaseRecording => Room.m_tMyPlayer.AutoPlayRound
        ?? Room.Players.Select(static player => player.ReplayDataControlClass?.RoundData).FirstOrDefault(static round => round is not null);

    void AddRecordedOpponents()
    {
        if (Room.IsReplayMode) Replays.OnStartReplay();
        else if (Room.SingleGameMode is eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_OPENINVITATIONAL
            or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_LEAGUE or eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
            AddAIPlayerByReplayRoundData(AiOpponents.AIReplayRoundDataList, isDummyAi: true);
        else if (Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_STORY)
            AddAIPlayerInCompetition(GetNpcPlayers(Story.CurActInstance));
    }

    /// <summary>
    /// The golfers who play along in an act, except the player's own character. They are numbered by their row in the table, even if one is
    /// left out.
    /// </summary>
    static IEnumerable<NetAIPlayer> GetNpcPlayers(Act act) => AiOpponents.GetNPC(act.mAIID).Index()
        .Where(static golfer => golfer.Item.m_team != NetAIPlayer.NPC_TEAM_TYPE.ALLY || golfer.Item.m_golfer != Room.m_tMyPlayer.CharType)
        .Select(static golfer => new NetAIPlayer(golfer.Item, golfer.Index + 1));

    /// <param name="isDummyAi">Whether to use keys of this room, instead of those of the recorded players.</param>
    public virtual void AddAIPlayerByReplayRoundData(IReadOnlyList<ReplayRoundData> aiReplayRoundDataList, bool isDummyAi)
    {
        for (int i = 0; i < aiReplayRoundDataList.Count; i++)
        {
            long key = isDummyAi ? FirstOpponentKey + Room.PlayerCount : aiReplayRoundDataList[i].PlayerId;
            Room.AddPlayer(new NetAIPlayer(key, aiReplayRoundDataList[i], i));
        }
    }

    /// <summary>Adds opponents that are already created, from a story or a tour's ranking.</summary>
    public virtual void AddAIPlayerInCompetition(IEnumerable<NetAIPlayer> playerList)
    {
        foreach (NetAIPlayer player in playerList) Room.AddPlayer(player);
    }

    /// <summary>Creates an opponent from a tour's ranking, with the score and bird points spread over the holes of the stage.</summary>
    public static NetAIPlayer CreateAIPlayerInCompetition(CCompetitionRankInfo playerRank, CStage stage)
    {
        var player = new NetAIPlayer(playerRank.userVexaKey, CUtil.MakeString(playerRank.teamName),
            NetAIPlayer.NPC_SCORE_TYPE.eNPC_SCORE_TYPE_FIXEDSCORE);
        if (stage.HoleCount == 0) return player;
        (int score, int remainingScore) = Math.DivRem(playerRank.tourScore, stage.HoleCount);
        (int points, int remainingPoints) = Math.DivRem(playerRank.birdPoint, stage.HoleCount);
        for (int turn = 0; turn < stage.HoleCount; turn++)
        {
            int hole = stage.GetHoleByIndex(turn + 1)!.mHoleNumber - 1;
            player.m_iHoleScore[hole] = (sbyte)(score + (turn < Math.Abs(remainingScore) ? Math.Sign(remainingScore) : 0));
            player.m_iHoleBirdPoint[hole] = (ushort)(points + (turn < remainingPoints ? 1 : 0));
        }
        return player;
    }

    /// <summary>Uses the recorded cup, wind and boxes, so that the recorded strokes fit.</summary>
    public static void ApplyRecordedConditions(sGAME_NOT_GAME_HOLE_LOADING notice, uint holeId)
    {
        if (Room.IsReplayMode && Room.ReplayPlayer is { } watched) notice.firstShotUserVexaKey = watched.userVexaKey;
        if (BaseRecording?.GetHoleLoadingInfo(holeId) is not { } recorded) return;
        (notice.envHolecupIndex, notice.envWindPower, notice.envWindDirection) =
            (recorded.envHolecupIndex, recorded.envWindPower, recorded.envWindDirection);
        (notice.fieldEventPos, notice.fieldEventRange, notice.fieldItemPos) =
            (recorded.fieldEventPos, recorded.fieldEventRange, eFIELD_ITEM_POS.MAX);
    }

    /// <summary>Moves all recordings to the hole that is being loaded.</summary>
    static void SeekRecordings()
    {
        if (Terrain.mCurHole is not { } hole) return;
        foreach (NetPlayer player in Room.Players) player.SeekRecording(hole.mID);
    }

    /// <summary>Sets each opponent's score for the hole.</summary>
    protected virtual void SetNpcScore()
    {
        CTerrain terrain = CTerrain.Instance;
        int hole = Math.Clamp(terrain.GetHoleNumber() - 1, 0, 17);
        foreach (NetPlayer player in Room.Players)
        {
            if (player is not NetAIPlayer { m_eScoreType: not NetAIPlayer.NPC_SCORE_TYPE.eNPC_SCORE_TYPE_MAX } opponent) continue;
            opponent.m_nResultBirdPoint = opponent.m_iHoleBirdPoint[hole];
            if (CGlobalData.Instance.globalDataValue is { } values)
                opponent.m_nShotDelayTime = RandomSource.Shared.Range(values.aiPlayerWaitingTimeMin, values.aiPlayerWaitingTimeMax + 1);
            if (opponent.IsReplayData)
            {
                opponent.m_nResultShotCount = opponent.ReplayDataControlClass!.CurrentHoleShotCount;
                continue;
            }
            float draw = (float)opponent.NextRandom();
            int plannedScore = opponent.m_eScoreType == NetAIPlayer.NPC_SCORE_TYPE.eNPC_SCORE_TYPE_FIXEDSCORE
                ? opponent.m_iHoleScore[hole]
                : SimulManager.Instance.CalScoreFactor(draw, opponent.m_iHoleScore[hole], opponent.m_fGoodPercent, opponent.m_fBadPercent);
            byte strokesPlayed = opponent.mRoundingRecords.mRecords.GetLastShotRecord()?.mShotCount ?? 0;
            opponent.m_nResultShotCount = (byte)Math.Max(Math.Max(terrain.GetParNumber() + plannedScore, 1), strokesPlayed);
        }
    }

    protected virtual void SetNpcHoleExit()
    {
        foreach (NetPlayer player in Room.Players) player.UpdateTime = 0f;
    }

    /// <summary>Called every frame: performs the recorded actions that are due.</summary>
    void UpdateAI(float fDeltaTime)
    {
        if (!GameEngine.IsHoleStart()) return;
        NetPlayer? playerWithoutStroke = null;
        foreach (NetPlayer player in Room.Players)
        {
            if (player.ReplayDataControlClass is not { } replay || player is NetPlayerMy) continue;
            if (CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey) is not { UseReplayData: true } golfer) continue;
            golfer.StartHiddenOpponent();
            if (!golfer.IsAwaitingShot) continue;
            Records records = player.mRoundingRecords.mRecords;
            if (records.IsHoleEnd(Terrain.GetHoleIndex())) continue;
            int stroke = Terrain.IsExtraHole() ? 0 : records.GetHoleShotNumber() - 1;
            if (replay.GetShotTimeline(stroke) is null) playerWithoutStroke = player;
            else FollowRecording(player, golfer, stroke, fDeltaTime);
        }
        if (playerWithoutStroke is not null) HandleBrokenRecording(playerWithoutStroke);
    }

    static void FollowRecording(NetPlayer player, CPlayer golfer, int stroke, float seconds)
    {
        bool isStrokeStart = golfer.PlayerState == PLAYERSTATE.PS_AIM && player.UpdateTime == 0f;
        if (isStrokeStart)
        {
            player.SetCurrentShotTimeline(stroke);
            ReplayPlayerShotData shot = player.ReplayDataControlClass!.CurrentShotTimeline!.PlayerShotData;
            golfer.SetAIPosition(shot.BallPosition, shot.TargetBallPosition, shot.ShotInfo1.clubType);
        }
        player.UpdateTime += seconds;
        if (golfer.m_bMain && (player is NetReplayPlayer || !player.ReplayDataControlClass!.IsWithinTurn(stroke)))
            player.UpdateTime += player.ReplayDataControlClass!.GetIdleTime(stroke, player.UpdateTime);
        if (isStrokeStart) return;
        if (golfer.m_bMain) player.UpdateReplayPlayActionData(stroke);
        player.UpdateReplayShotData(stroke);
    }

    /// <summary>
    /// Called when a recording ends before the ball is in the cup. An opponent's hole counts as played, but in a match the opponent
    /// continues automatically, because the player is waiting. If the round is being watched, the player is told.
    /// </summary>
    static void HandleBrokenRecording(NetPlayer player)
    {
        if (player is NetReplayPlayer) GameEngine.StopWatching("REPLAY_BREAKS_OFF");
        else if (CPlayerManager.GetRoomPlayerByVexaID(player.userVexaKey) is not { } golfer) return;
        else if (!Room.IsMatchRule) golfer.SetState(PLAYERSTATE.PS_HOLEOUT);
        else
        {
            player.ReplayDataControlClass!.CurrentHoleReplayData = null;
            golfer.AutoPlayer.IsAutoPlaying = true;
        }
    }
}
