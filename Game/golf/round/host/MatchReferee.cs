namespace Plumefrolic;

/// <summary>
/// The referee of a match against the computer: whose turn it is, who has won the hole, and when the match is over. Both sides strike
/// by turns. Only before a ball lies on the green, nobody waits for a rival whose strokes come from a recording.
/// </summary>
public sealed partial class MatchReferee : LocalHost
{
    /// <summary>Seconds in which the last hole's winner is seen, before the result of the match.</summary>
    const float ResultDelay = 3f;

    /// <summary>Seconds that a rival's stroke is spared when the view comes to it.</summary>
    const float Welcome = 2f;

    enum HolePhase
    {
        /// <summary>No ball has come to rest on the green yet.</summary>
        Open,

        /// <summary>One lies there, or in the cup: both sides strike by turns.</summary>
        Turns,

        /// <summary>What balls still do changes nothing.</summary>
        Decided,

        /// <summary>The player has had enough of the match.</summary>
        GivenUp,
    }

    HolePhase phase;

    bool isEndedSingleMatch => phase >= HolePhase.Decided;

    /// <summary>A rival that plays anew, and not from a recording, needs the player's own gauge.</summary>
    public override bool IsSingleMatchTurnMode => phase >= HolePhase.Turns || RivalGolfer is not { UseReplayData: true };

    public override bool LetsOthersPlayOn => !IsSingleMatchTurnMode && !isEndedSingleMatch;

    public override bool IsSingleMatchGiveUp => phase == HolePhase.GivenUp;

    static NetPlayer Player => Room.m_tMyPlayer;

    static NetPlayer? Rival => Room.GetOtherPlayer();

    static CPlayer? RivalGolfer => Rival is { } rival ? CPlayerManager.GetRoomPlayerByVexaID(rival.userVexaKey) : null;

    static byte Hole => CTerrain.Instance.GetHoleIndex();

    /// <summary>A level match goes on with one stroke each: the nearer one wins.</summary>
    static bool IsPlayOff => CTerrain.Instance.IsExtraHole();

    /// <summary>No match is played alone: a kept round whose rival can't be found again gets another one.</summary>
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
    /// Time also stops a gauge that runs. A player who leaves the window for a while loses the stroke when he comes back, but no more than
    /// that one.
    /// </summary>
    public override bool MayEndTurn(CPlayer golfer) =>
        (base.MayEndTurn(golfer) || golfer.PlayerState == PLAYERSTATE.PS_ACCURACY) && (!golfer.IsInHand || DeviceNotices.IsSeen);

    public override void RestedUnseen(CPlayer golfer) => golfer.GAME_REQ_GAME_SHOT_MOTION();

    protected override void BallRests(CPlayer golfer) => Judge(golfer.mVexaID);

    static void Judge(long striker) => MessageQueue.SendEvent("GameRule/OnGameSingleMatchBallStop", [new MessageParam(striker)]);

    /// <summary>Gives the next turn, or ends the hole.</summary>
    /// <param name="parameters">The key of the participant whose ball rests.</param>
    public void OnGameSingleMatchBallStop(MessageParam[] parameters)
    {
        if (isEndedSingleMatch || parameters[0].m_ParamObject is not long key) return;
        if (Room.GetPlayerByVexaID(key) is not { } striker || Rival is not { } rival) return;
        NetPlayer other = striker == Player ? rival : Player;
        bool hadTurns = IsSingleMatchTurnMode;
        bool flies = CPlayerManager.GetRoomPlayerByVexaID(other.userVexaKey) is { IsStrokeUnderWay: true };
        striker.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection = true;
        if (phase == HolePhase.Open && HasReachedGreen(striker)) phase = HolePhase.Turns;
        if (!flies && IsHoleEnd(Player.mRoundingRecords.mRecords, rival.mRoundingRecords.mRecords, Hole, IsPlayOff)) ProcessHoleEnd(rival);
        else if (hadTurns) SetNextPlayer(IsThrough(other) ? striker : other);
        else if (phase == HolePhase.Turns) BeginTurns(striker, rival, flies);
        else if (striker == Player) SetNextPlayer(Player);
        else RivalGolfer?.NextShot();
    }

    /// <summary>
    /// If the rival's ball has come to the green first, the player goes on with his stroke, which may decide the hole now. Else the rival
    /// is watched, at a stroke that he has begun already. When its ball rests, the next turn is given.
    /// </summary>
    void BeginTurns(NetPlayer striker, NetPlayer rival, bool flies)
    {
        if (striker == rival)
        {
            if (CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM } golfer) GameRuleMatch.TellWhatIsAtStake(golfer);
            return;
        }
        GiveTurn(new sGAME_NOT_GAME_NEXT_PLAYER
        {
            nextShotPlayerVexaKey = rival.userVexaKey, isOrderTurn = !flies,
            shotStartTime = ServerClock.GetCurrentTime().AddSeconds(Welcome - rival.UpdateTime).DBTIMESTAMP(),
        });
    }

    void SetNextPlayer(NetPlayer player) => GiveTurn(new sGAME_NOT_GAME_NEXT_PLAYER
    {
        nextShotPlayerVexaKey = player.userVexaKey, shotStartTime = Now, isOrderTurn = IsSingleMatchTurnMode, isTurnStart = true,
    });

    /// <summary>
    /// A match that was cut off goes on with the judgement of the last ball. If there is none left to judge, it is the player's turn: the
    /// match is only kept at the player's strokes, and after the rival's. Without turns the player goes on as well.
    /// </summary>
    public override void GoOn(CPlayer golfer)
    {
        NetPlayer? unjudged =
            Room.Players.FirstOrDefault(static player => !player.mRoundingRecords.mRecords.IsSingleMatchShotCountCorrection);
        if (unjudged is null || !IsSingleMatchTurnMode) SetNextPlayer(Player);
        else Judge(unjudged.userVexaKey);
    }

    /// <summary>Nobody loses a league's match by leaving.</summary>
    public override void Leave()
    {
        if (Room.IsSingleLeagueGame) base.Leave();
        else SetSingleMatchGiveUp();
    }

    /// <summary>The hole is lost, and the match with it.</summary>
    public void SetSingleMatchGiveUp()
    {
        phase = HolePhase.GivenUp;
        Matches.giveUpPlayerVexaKey = Player.userVexaKey;
        Network.PushNotice(Room.MakeHoleResultForSingleMatchGiveUp());
    }

    void ProcessHoleEnd(NetPlayer rival)
    {
        phase = HolePhase.Decided;
        UIWindowManager.Instance?.GetPopup<UIPauseWindow>()?.OnClose(); // time may have decided the hole behind it
        CalcSingleMatchHoleResult(rival);
        Network.PushNotice(Room.MakeHoleResultForSingleMatch());
    }

    /// <summary>On to the next hole, unless nobody can turn the match any more.</summary>
    public override void HoleResultSeen()
    {
        CountHole();
        CStage stage = CTerrain.Instance.mCurStage;
        int left = stage.HoleCount - Hole;
        if (IsSingleMatchGiveUp || IsDecided(Room.SingleMatchLead, left, IsPlayOff))
        {
            CountRound();
            MessageQueue.SendEvent("SceneMainGame/ShowRoundResult", ResultDelay, []);
            return;
        }
        if (left <= 0) stage.StartExtraHole();
        AnnounceHole();
    }
}
