using Q4.GAME;

namespace Plumefrolic;

/// <summary>
/// A round that this device runs. Its notices go through the same queue as a server's, so that all rounds are processed in the same way.
/// The player has every turn, even beside other players; in a match, the <see cref="MatchReferee"/> assigns the turns.
/// </summary>
public partial class LocalHost : RoundHost
{
    protected static DBTIMESTAMP Now => ServerClock.GetCurrentTime().DBTIMESTAMP();

    public override void OpenRound(GameRuleBase rule)
    {
        if (!Room.IsReplayMode) Room.AddMyPlayer();
        SingleRoundingSave save = SingleRoundingSave.Instance;
        // only the league requests one; in other modes it would be left over from a round that never started
        ReplayRoundData? recording = !Room.IsSingleLeagueGame ? null
            : save.IsContinue ? Replays.LoadFromFileForAutoPlay() : AiOpponents.ReplayRounDataForAutoPlay;
        Room.m_tMyPlayer.SetReplayRoundDataForAutoPlay(recording, save.IsContinue);
        if (save.IsContinue) save.OnStartGameForContinue();
        else
        {
            NearPin.InitRemainDistanceData();
            rule.AddComputerOpponents();
            save.Save(immediate: true); // a player who leaves while the first hole loads finds the round again
        }
        if (save.IsContinue) return; // a round that was left before its first hole starts from the beginning
        AnnounceHole();
    }

    /// <summary>Reconnects while the round continues. A guest never had a connection.</summary>
    public override void OnConnectionLost(SESSION_TYPE type) => Network.ConnectServer(type);

    public override void OnHoleLoaded(CPlayer golfer)
    {
        if (golfer.m_bMain) Network.PushNotice(new sGAME_NOT_GAME_HOLE_PLAY { firstShotPlayerVexaKey = golfer.mVexaID, startTime = Now });
    }

    /// <summary>Restarts the clock, because the greeting must not cost the golfer any time.</summary>
    public override void OnTeedOff(CPlayer golfer) => golfer.TurnStartTime = Now;

    public override void OnItemUsed(SPEND_ITEM item) => ConfirmItemUse(item);

    public static void ConfirmItemUse(SPEND_ITEM item) =>
        Network.PushBackRcvPacket(new sGAME_NOT_SPEND_USE { spendUser = Login.playerID, spendItem = [item] }, SESSION_TYPE.GAME);

    public override void OnShotStruck(CPlayer golfer, SHOT_INFO1 shot) =>
        Network.PushNotice(new sGAME_NOT_GAME_SHOT1 { shotPlayerVexaKey = golfer.mVexaID, shotInfo = shot });

    public override void OnShotComputed(CPlayer golfer, SHOT_INFO_EX shot) =>
        Network.PushNotice(ShotReports.MakeGameNotGameShot2(golfer, shot));

    public override ShotResult CompleteResult(CPlayer golfer, ShotResult shot)
    {
        bool isOverLimit = !shot.IsHoleIn && shot.StrokeCount > shot.Par * 2;
        ShotResult result = shot with { IsDoublePar = isOverLimit, IsLastAllowed = isOverLimit };
        if (result.TeeShotLead > 0f) golfer.GetNetPlayer()?.mRoundingRecords.IncreaseLongestTeeShotCount();
        BirdPoints.Award(result);
        return result;
    }

    public override void OnShotShown(CPlayer golfer)
    {
        bool startsTutorial = golfer.PlayerState == PLAYERSTATE.PS_HOLEOUT && Quests.CheckTutorialStartType(eStartTutorialType.HOLE_OUT);
        if (!startsTutorial) OnBallStopped(golfer);
    }

    public override void OnTimeOver(CPlayer golfer) =>
        Network.PushNotice(new sGAME_NOT_GAME_SHOT_TIMEOVER
        {
            timeOverPlayerVexaKey = golfer.mVexaID, ballIndex = golfer.m_nShotBallIndex,
        });

    public override void OnStrokeLost(CPlayer golfer) => OnBallStopped(golfer);

    /// <summary>Decides what follows.</summary>
    protected virtual void OnBallStopped(CPlayer golfer) => SingleGameNonMatchPushNextPlayer(golfer);

    /// <summary>After a shot, the same golfer continues; after the last one, the hole ends.</summary>
    public static void SingleGameNonMatchPushNextPlayer(CPlayer golfer)
    {
        if (golfer.PlayerState == PLAYERSTATE.PS_HOLEOUT) EndHole();
        else GiveTurn(new() { nextShotPlayerVexaKey = golfer.mVexaID, isTurnStart = true, shotStartTime = Now });
    }

    protected static void GiveTurn(sGAME_NOT_GAME_NEXT_PLAYER turn) => Network.PushNotice(turn);

    /// <summary>Updates the act's tasks and the round's missions at the end of a hole.</summary>
    public static void UpdateTasksAfterHole()
    {
        RoundMissions.CheckProgressQuestGameHoleResult();
        QuestManager.CheckProgressQuestGameHoleResult();
    }

    /// <summary>The same at the end of the round.</summary>
    public static void UpdateTasksAfterRound()
    {
        RoundMissions.CheckProgressQuestGameResult();
        QuestManager.CheckProgressQuestGameResult();
    }

    public override void Leave()
    {
        bool isKnownToServer = !Room.IsReplayMode && Room.SingleGameMode != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_PRACTICE;
        if (isKnownToServer && Network.IsConnectToGameServer()) Network.NetworkForceExitProcessInGame();
        else GameEngine.EndGame();
    }

    public override void CloseHole() => CPlayerManager.SetStateAll(PLAYERSTATE.PS_HOLEOUT);

    /// <summary>Includes the computer's golfers, unless they follow a recording.</summary>
    public override bool ComputesShotsOf(CPlayer golfer) => golfer is { UseReplayData: false } && golfer.IsAIPlayer();

    public static void EndHole() => Network.PushNotice(Room.MakeHoleResult());
}
