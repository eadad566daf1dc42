namespace Plumefrolic;

/// <summary>
/// The referee of a match against the computer: it decides whose turn it is, who has won the hole, and when the match is over. Both sides
/// take turns, except that a rival who follows a recording plays independently until a ball lies on the green.
/// </summary>
public sealed partial class MatchReferee : LocalHost
{
    /// <summary>Seconds in which the winner of the last hole is shown before the match result.</summary>
    const float ResultDelay = 3f;

    /// <summary>Seconds by which a rival's stroke is delayed when the view moves there.</summary>
    const float RivalStrokeDelay = 2f;

    enum HolePhase
    {
        /// <summary>No ball has stopped on the green yet.</summary>
        Open,

        /// <summary>A ball is on the green or in the cup, so both sides take turns.</summary>
        Turns,

        /// <summary>The remaining balls can't change the result.</summary>
        Decided,

        /// <summary>The player has given up the match.</summary>
        GivenUp,
    }

    HolePhase phase;

    bool isEndedSingleMatch => phase >= HolePhase.Decided;

    /// <summary>A rival without a recording uses the same gauge as the player, so both take turns from the start.</summary>
    public override bool IsSingleMatchTurnMode => phase >= HolePhase.Turns || RivalGolfer is not { UseReplayData: true };

    public override bool LetsRivalPlayIndependently => !IsSingleMatchTurnMode && !isEndedSingleMatch;

    public override bool IsSingleMatchGiveUp => phase == HolePhase.GivenUp;

    static NetPlayer Player => Room.m_tMyPlayer;

    static NetPlayer? Rival => Room.GetOtherPlayer();

    static CPlayer? RivalGolfer => Rival is { } rival ? CPlayerManager.GetRoomPlayerByVexaID(rival.userVexaKey) : null;

    static byte Hole => Terrain.GetHoleIndex();

    /// <summary>A tied match continues with one stroke each; the ball closer to the cup wins.</summary>
    static bool IsPlayOff => Terrain.IsExtraHole();

    /// <summary>A match needs an opponent: if the rival of a saved round can't be restored, another one takes over.</summary>
    public override void OpenRound(GameRuleBase rule)
    {
        base.OpenRound(rule);
        if (Rival is not null) return;
        Log.Warn("The match's opponent is missing: another one takes over.");
        rule.AddComputerOpponents();
    }

    public override void BeginHole()
    {
        phase = Room.Players.Any(HasReachedGreen) ? HolePhase.Turns : HolePhase.Open;
        if (RivalGolfer is not { AutoPlayer: var player } golfer) return;
        if (player.IsAutoPlaying != golfer.IsPlayedHere) player.IsAutoPlaying = golfer.IsPlayedHere;
    }

    /// <summary>
    /// Time can also run out while the gauge is running. A player who leaves the window for a while loses the stroke after returning, but
    /// no more than that one.
    /// </summary>
    public override bool CanEndTurn(CPlayer golfer) =>
        (base.CanEndTurn(golfer) || golfer.PlayerState == PLAYERSTATE.PS_ACCURACY)
            && (!golfer.IsPlayerControlled || DesktopNotifications.IsGameFocused);

    public override void OnHiddenBallStopped(CPlayer golfer) => golfer.GAME_REQ_GAME_SHOT_MOTION();

    protected override void OnBallStopped(CPlayer golfer) => Judge(golfer.mVexaID);

    static void Judge(long strikerKey) => MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(strikerKey)]);

    /// <summary>Gives the next turn, or ends the hole.</summary>
    /// <param name="parameters">The key of the participant whose ball has stopped.</param>
    public void OnGameSingleMatchBallStop(MessageParam[] parameters)
    {
        if (isEndedSingleMatch || parameters[0].m_ParamObject is not long key) return;
        if (Room.GetPlayerByVexaID(key) is not { } striker || Rival is not { } rival) return;
        NetPlayer other = striker == Player ? rival : Player;
        bool tookTurns = IsSingleMatchTurnMode;
        bool isOtherBallMoving = CPlayerManager.GetRoomPlayerByVexaID(other.userVexaKey) is { IsStrokeUnderWay: true };
        striker.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection = true;
        if (phase == HolePhase.Open && HasReachedGreen(striker)) phase = HolePhase.Turns;
        if (!isOtherBallMoving && IsHoleEnd(Player.mRoundingRecords.mRecords, rival.mRoundingRecords.mRecords, Hole, IsPlayOff))
            ProcessHoleEnd(rival);
        else if (tookTurns) SetNextPlayer(HasFinishedHole(other) ? striker : other);
        else if (phase == HolePhase.Turns) BeginTurns(striker, rival, isOtherBallMoving);
        else if (striker == Player) SetNextPlayer(Player);
        else RivalGolfer?.NextShot();
    }

    /// <summary>
    /// If the rival's ball reached the green first, the player continues with a stroke that may now decide the hole. Otherwise the view
    /// moves to the rival's stroke, which has already begun; when that ball stops, the next turn is given.
    /// </summary>
    void BeginTurns(NetPlayer striker, NetPlayer rival, bool isOtherBallMoving)
    {
        if (striker == rival)
        {
            if (CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer) GameRuleMatch.AnnounceStakes(golfer);
            return;
        }
        GiveTurn(new sGAME_NOT_GAME_NEXT_PLAYER
        {
            nextShotPlayerVexaKey = rival.userVexaKey, isOrderTurn = !isOtherBallMoving,
            shotStartTime = ServerClock.GetCurrentTime().AddSeconds(RivalStrokeDelay - rival.UpdateTime).DBTIMESTAMP(),
        });
    }

    void SetNextPlayer(NetPlayer player) => GiveTurn(new sGAME_NOT_GAME_NEXT_PLAYER
    {
        nextShotPlayerVexaKey = player.userVexaKey, shotStartTime = Now, isOrderTurn = IsSingleMatchTurnMode, isTurnStart = true,
    });

    /// <summary>
    /// Continues an interrupted match by judging the last ball. If that is already done, it is the player's turn, because a match is only
    /// saved at the player's strokes and after the rival's. The player also continues if there are no turns yet.
    /// </summary>
    public override void ContinueRound(CPlayer golfer)
    {
        NetPlayer? unjudgedPlayer =
            Room.Players.FirstOrDefault(static player => !player.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection);
        if (unjudgedPlayer is null || !IsSingleMatchTurnMode) SetNextPlayer(Player);
        else Judge(unjudgedPlayer.userVexaKey);
    }

    /// <summary>Leaving a league match doesn't count as a defeat.</summary>
    public override void Leave()
    {
        if (Room.IsSingleLeagueGame) base.Leave();
        else SetSingleMatchGiveUp();
    }

    /// <summary>Gives up the hole, and with it the match.</summary>
    public void SetSingleMatchGiveUp()
    {
        phase = HolePhase.GivenUp;
        Matches.giveUpPlayerVexaKey = Player.userVexaKey;
        Network.PushNotice(Room.MakeHoleResultForSingleMatchGiveUp());
    }

    void ProcessHoleEnd(NetPlayer rival)
    {
        phase = HolePhase.Decided;
        UIWindowManager.Instance?.GetPopup<UIPauseWindow>()?.OnClose(); // the clock may have decided the hole while it was open
        CalcSingleMatchHoleResult(rival);
        Network.PushNotice(Room.MakeHoleResultForSingleMatch());
    }

    /// <summary>Continues with the next hole, unless the match is already decided.</summary>
    public override void OnHoleResultShown()
    {
        UpdateTasksAfterHole();
        CStage stage = Terrain.mCurStage;
        int holesLeft = stage.HoleCount - Hole;
        if (IsSingleMatchGiveUp || IsDecided(Room.SingleMatchLead, holesLeft, IsPlayOff))
        {
            UpdateTasksAfterRound();
            MessageQueue.SendEvent("SceneMainGame/ShowRoundResult", ResultDelay, []);
            return;
        }
        if (holesLeft <= 0) stage.StartExtraHole();
        AnnounceHole();
    }
}
