using Q4.GAME;

namespace Plumefrolic;

/// <content>Rounds that the player plays alone, from their start to their pay.</content>
public sealed partial class CNetwork
{
    const float RoundFade = 0.3f;

    static SingleRoundingSave RoundSave => SingleRoundingSave.Instance;

    /// <param name="actID">The act or, without one, the stage.</param>
    public void GAME_REQ_SINGLE_GAME_START(int actID, IEnumerable<eCHAR_TYPE> charDeck, eSINGLE_GAME_MODE singleGameMode)
    {
        Room.SingleGameMode = singleGameMode;
        RoundSave.InitSaveData();
        PlayerProfile.Instance.ClearAllData();
        Send(new sGAME_REQ_SINGLE_GAME_START { @params = { actId = actID, modeType = singleGameMode, charDeck = [.. charDeck] } });
    }

    void OnGameAnsSingleGameStart(sGAME_ANS_SINGLE_GAME_START msg)
    {
        if (!Accept(msg)) return;
        RoundSave.SetSingleGameStart(msg);
        if (msg.remainMoneyType != 0 && !RoundSave.IsContinue)
            CAccountLevelData.Instance.AccountInfo.SetMoney((eITEM_TYPE)msg.remainMoneyType, (uint)msg.remainMoney);
        CEngine engine = CEngine.Instance!;
        if (UIManager.Instance is { FadeInOut: { } fade } manager)
            fade.StartColorFadeInOut(eFadingType.fadeOut, Color.Black, RoundFade, manager.OverlayCanvasTransform_15, Begin);
        else Begin();

        void Begin()
        {
            if (RoundSave.Loaded is { } round) engine.ContinuePlay(round);
            else engine.StartActPlay(StageOf(msg));
            if (UIManager.Instance is { FadeInOut: { } cover } screen)
                cover.StartColorFadeInOut(eFadingType.fadeIn, Color.Black, RoundFade, screen.OverlayCanvasTransform_15);
        }
    }

    static uint StageOf(sGAME_ANS_SINGLE_GAME_START round)
    {
        if (round.singleGameInfo.modeType != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR) return (uint)round.singleGameInfo.actId;
        Tour.CompetitionInfo.playCnt = round.playCount;
        return Tour.GetPlayingStageIndex();
    }

    /// <summary>Asks whether the server still knows the round that was kept on this device.</summary>
    public void GAME_REQ_SINGLE_GAME_CONTINUE() => Send(new sGAME_REQ_SINGLE_GAME_CONTINUE { singleGameKey = RoundSave.LoadedKey });

    /// <summary>
    /// Tells the running round's result, whether it is over or left. The same result may be told again, as when its answer was lost: the
    /// server pays it once.
    /// </summary>
    public void GAME_REQ_SINGLE_GAME_RESULT(bool bGiveup)
    {
        RoundSave.SaveChanges();
        Send(new sGAME_REQ_SINGLE_GAME_RESULT
        {
            @params =
            {
                isGiveUp = bGiveup,
                singleGameKey = RoundSave.SaveKey,
                singleGameResult = Room.MakeSingleGameResult(),
                holeInfo = [.. RoundSave.GetSavedHoleInfoList()],
                holePlayInfos = [.. RoundSave.GetSavedHoleInfoSingleGameInList()],
                courseRecord = PlayerProfile.Instance.MakeServerCourseRecordSingle(),
                shotRecord = RoomManager.MakeShotRecordList(),
                useSpendItem = Room.m_tMyPlayer.mRoundingRecords.mSpendRecords.TotalSpendItem,
            },
        });
    }

    void OnGameAnsSingleGameResult(sGAME_ANS_SINGLE_GAME_RESULT msg)
    {
        CEngine.Instance?.EndRound();
        if (msg is { err: 0, isGiveUp: false } && Room.SingleGameMode == eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR) Tour.RefreshRoundResult(msg);
        ItemManager.Instance.setServerRewardInfo(msg.itemInfo);
        foreach (List<ITEM_INFO> box in msg.fieldBoxRewards) ItemManager.Instance.setServerRewardInfo(box);
    }

    /// <summary>Leaves the running round. The scene goes home when the server knows.</summary>
    public void NetworkForceExitProcessInGame()
    {
        using TriggerSequenceHandle? sequence = mSeqProcess.BeginTriggerSequence();
        sequence?.PushWaitTrigger(eSERVER_GAME_ANS.GAME_ANS_SINGLE_GAME_RESULT);
        GAME_REQ_SINGLE_GAME_RESULT(bGiveup: true);
    }

    /// <summary>Ends a round that was left unfinished in an earlier run.</summary>
    public void ReqSingleGameResultForGiveUp()
    {
        RoundSave.TellWhatWasSpent();
        Send(new sGAME_REQ_SINGLE_GAME_RESULT
        {
            @params =
            {
                isGiveUp = true,
                singleGameKey = RoundSave.LoadedKey,
                singleGameResult = RoundSave.MakeResultFromLoadData(),
                holeInfo = [.. RoundSave.GetLoadedHoleInfoList()],
                holePlayInfos = [.. RoundSave.GetLoadedHoleInfoSingleGameInList()],
                useSpendItem = RoundSave.GetSpendRecordFromLoadData(),
            },
        });
    }
}
