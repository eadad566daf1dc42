using Q4.GAME;

namespace Plumefrolic;

public sealed partial class SceneMainGame
{
    /// <summary>
    /// Whether an online match's hole was decided while a ball was still dropping. Nobody waits for the celebration then.
    /// </summary>
    bool mEndMatchHoleResult;

    /// <summary>The hole is over for everybody: the next one is announced, or the round ends with its result.</summary>
    public void OnGameNotGameHoleResult(sGAME_NOT_GAME_HOLE_RESULT msg)
    {
        if (Room.IsVersusRule)
        {
            mEndMatchHoleResult = Room.Host.Judges && Room.m_GameRuleType is eGAME_RULE.MATCH or eGAME_RULE.SWITCH_MATCH;
            StartHoleResultDirectionPass(msg);
            return;
        }
        Room.MakeHoleResult(msg);
        // the opponents' results were drawn at random and must stay the same after a break
        SingleRoundingSave.Instance.Save(immediate: true);
        LocalHost.UpdateTasksAfterHole();
        CPlayerManager.SetStateAll(PLAYERSTATE.PS_HOLEOUT);
        if (!GameEngine.ShouldShowCeremony())
        {
            LocalHost.AnnounceHole();
            return;
        }
        UncoverScreen(); // a lesson may have darkened it to end its hole
        LocalHost.UpdateTasksAfterRound();
        if (Room.IsGameTipMode)
        {
            StartAwardDirection([new MessageParam(Room.CurGameRule!.MakeGameResult())]);
            return;
        }
        if (Room.IsSingleGameLearningMode) FinishLesson();
        else ShowRoundResult();
    }

    /// <summary>A lesson has no score card. A player who has passed only some of its holes may keep them or try again.</summary>
    void FinishLesson()
    {
        LearningModeManager lessons = Tricks;
        if (lessons.IsCurrentModeEnd())
        {
            UIWindowManager.Instance?.ShowMessagePopup("LEARNING_MODE_034", onConfirmCallback: Network.NetworkForceExitProcessInGame);
        }
        else if (lessons.IsNetworkContinuePopup())
        {
            UIWindowManager.Instance?.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode, SendResult,
                TryLessonAgain, "LEARNING_MODE_046", "LEARNING_MODE_045",
                CTextData.GetTextFormat("LEARNING_MODE_044", ((Room.CurGameRule as GameRuleHoleCut)?.GetSuccessHoleCount() ?? 0) + 1),
                EnableBackgroundClose: false, EnableBackButtonClose: false);
        }
        else
        {
            SendResult();
        }
    }

    /// <summary>If the trick has closed in the meantime, it can't be repeated and the player keeps the result.</summary>
    void TryLessonAgain()
    {
        if (PlayQuests.GetClosedTextKey(Room.SingleGameMode) is { } closed)
            UIWindowManager.Instance?.ShowMessagePopup(closed, onConfirmCallback: SendResult);
        else Network.NetworkForceRestartProcessInGame();
    }

    /// <summary>With several players, the rule receives the hole's winner and continues from there.</summary>
    static void StartHoleResultDirectionPass(sGAME_NOT_GAME_HOLE_RESULT msg)
    {
        Room.Host.CloseHole();
        UncoverScreen();
        long ownKey = Room.IsObserverMode ? Room.ObserverTargetPlayerVexaKey : Room.m_tMyPlayer.userVexaKey;
        sGAME_NOT_GAME_HOLE_RESULT._DATA? own = msg.data.Take(msg.count).FirstOrDefault(entry => entry.playerVexaKey == ownKey);
        if (own is null)
        {
            Log.Error($"Can't find Hole Result Data Size:{msg.count}");
            LeaveBrokenRound("HOLE_RESULT_LOST");
            return;
        }
        bool countsForAchievement = own.holeResult == eRESULT.WINNER
            && Room is { IsMatchRule: true, IsFriendlyMatchGame: false, IsSwitchMatchGame: false, IsObserverMode: false };
        if (countsForAchievement) VexaSocialManager.Instance.IncrementAchievements(NAME_KEY.MATCH_MODE_ROOKIE, NAME_KEY.MATCH_MODE_LEGEND);
        MessageParam[] parameters = [new MessageParam(msg), new MessageParam(own)];
        if (Room.m_GameRuleType == eGAME_RULE.MATCH) StartHoleResultCeremony(CPlayerManager.GetRoomPlayerByVexaID(ownKey), own.holeResult);
        MessageQueue.SendEvent("GameRule/StartHoleResultText", parameters);
        MessageQueue.SendEvent("GameRule/EndHoleResultDirection", parameters);
    }

    /// <summary>
    /// Shows how the player's golfer reacts to the hole's result, wherever the last ball lies, until the next hole loads.
    /// </summary>
    static void StartHoleResultCeremony(CPlayer? golfer, eRESULT result)
    {
        if (golfer is null) return;
        Golfer?.EndTurnEffects();
        CPlayerManager.SetActive(golfer, true);
        golfer.SetState(PLAYERSTATE.PS_PVPRESULT);
        HoleInCeremony ceremony = HoleInCeremony.ChooseForMatch(result);
        golfer.PlayDirectingAnimation(ceremony.Animation, crossFade: false);
        golfer.m_CPet?.PlayAnimation(result == eRESULT.WINNER ? PETANIMATION.PA_SWING_GOOD : PETANIMATION.PA_SWING_BAD);
        ShowCeremony(ceremony.Camera);
        CEffectManager.Instance?.Reset();
        if (result == eRESULT.WINNER) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_CONGRATULATION_ALBATROSS);
    }

    /// <summary>Returns to the lobby because the round can't continue, and tells the player why.</summary>
    public static void LeaveBrokenRound(string reason)
    {
        UIWindowManager.Instance?.ShowMessagePopup(reason);
        GameEngine.EndGame();
    }

    /// <summary>The last hole is finished: shows the player's golfer, or the one being watched, beside the score card.</summary>
    public void ShowRoundResult()
    {
        UncoverScreen();
        Golfer?.EndTurnEffects();
        CPlayerManager.SetActive(
            Room.IsObserverMode ? CPlayerManager.GetRoomPlayerByVexaID(Room.OwnSide.userVexaKey) : CPlayerManager.MyPlayerInstance(), true);
        // another player gave up in the middle of this golfer's turn
        if (Golfer is { PlayerState: < PLAYERSTATE.PS_HOLEIN } golfer) golfer.SetState(PLAYERSTATE.PS_PVPRESULT);
        RoundCamera.ChangeState(nameof(SubResultCamera));
        if (UIWindowManager.Instance is { } windows) windows.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_FINISH);
        else FinishRound();
    }

    /// <summary>
    /// Called by the result screen's "next" button, or after the last ball of a near-pin game, which has no result screen.
    /// </summary>
    public void FinishRound()
    {
        if (Room.IsPaidRound)
        {
            if (Room.IsSingleGameLearningMode) FinishLesson();
            else SendResult();
            return;
        }
        GameEngine.EndRound();
        if (IsSharedRoundOver) EndPaidRound();
        else StartAwardDirection([new MessageParam(Room.CurGameRule!.MakeGameResult())]);
    }
}
