using Q4.GAME;

namespace Plumefrolic;

public sealed partial class SceneMainGame
{
    /// <summary>An online match's hole was decided while a ball still dropped: nobody waits for the joy about it.</summary>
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
        // what the others have made of the hole isn't drawn again; after a break its result is told anew
        SingleRoundingSave.Instance.Save(immediate: true);
        LocalHost.CountHole();
        CPlayerManager.SetStateAll(PLAYERSTATE.PS_HOLEOUT);
        if (!Engine.ShouldShowCeremony())
        {
            LocalHost.AnnounceHole();
            return;
        }
        OpenScreen(); // a lesson may have darkened it to end its hole
        LocalHost.CountRound();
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
            UIWindowManager.Instance?.ShowPopupPauseWindow(UIPauseWindow.PAUSEWINDOWTYPE.INGAME_PAUSE, Room.SingleGameMode, TellResult,
                TryLessonAgain, "LEARNING_MODE_046", "LEARNING_MODE_045",
                CTextData.GetTextFormat("LEARNING_MODE_044", ((Room.CurGameRule as GameRuleHoleCut)?.GetSuccessHoleCount() ?? 0) + 1),
                EnableBackgroundClose: false, EnableBackButtonClose: false);
        }
        else
        {
            TellResult();
        }
    }

    /// <summary>Once the trick has closed, it can't be tried any more, and the player keeps what there is.</summary>
    void TryLessonAgain()
    {
        if (Tasks.GetClosedTextKey(Room.SingleGameMode) is { } closed)
            UIWindowManager.Instance?.ShowMessagePopup(closed, onConfirmCallback: TellResult);
        else Network.NetworkForceRestartProcessInGame();
    }

    /// <summary>Where several play, the rule hears who has won the hole, and goes on from there.</summary>
    static void StartHoleResultDirectionPass(sGAME_NOT_GAME_HOLE_RESULT msg)
    {
        Room.Host.CloseHole();
        OpenScreen();
        long shown = Room.IsObserverMode ? Room.ObserverTargetPlayerVexaKey : Room.m_tMyPlayer.userVexaKey;
        sGAME_NOT_GAME_HOLE_RESULT._DATA? own = msg.data.Take(msg.count).FirstOrDefault(entry => entry.playerVexaKey == shown);
        if (own is null)
        {
            Log.Error($"Can't find Hole Result Data Size:{msg.count}");
            LeaveBrokenRound("HOLE_RESULT_LOST");
            return;
        }
        bool isHonoured = own.holeResult == eRESULT.WINNER
            && Room is { IsMatchRule: true, IsFriendlyMatchGame: false, IsSwitchMatchGame: false, IsObserverMode: false };
        if (isHonoured) VexaSocialManager.Instance.Step(NAME_KEY.MATCH_MODE_ROOKIE, NAME_KEY.MATCH_MODE_LEGEND);
        MessageParam[] parameters = [new MessageParam(msg), new MessageParam(own)];
        if (Room.m_GameRuleType == eGAME_RULE.MATCH) StartHoleResultCeremony(CPlayerManager.GetRoomPlayerByVexaID(shown), own.holeResult);
        MessageQueue.SendEvent("GameRule/StartHoleResultText", parameters);
        MessageQueue.SendEvent("GameRule/EndHoleResultDirection", parameters);
    }

    /// <summary>Wherever the last ball has come to rest, one sees how the own golfer takes it, until the next hole loads.</summary>
    static void StartHoleResultCeremony(CPlayer? golfer, eRESULT result)
    {
        if (golfer is null) return;
        Golfer?.EndShow();
        CPlayerManager.SetActive(golfer, true);
        golfer.SetState(PLAYERSTATE.PS_PVPRESULT);
        HoleInCeremony ceremony = HoleInCeremony.OfMatch(result);
        golfer.PlayDirectingAnimation(ceremony.Animation, crossFade: false);
        golfer.m_CPet?.PlayAnimation(result == eRESULT.WINNER ? PETANIMATION.PA_SWING_GOOD : PETANIMATION.PA_SWING_BAD);
        Portray(ceremony.Camera);
        CEffectManager.Instance?.Reset();
        if (result == eRESULT.WINNER) CEffectManager.Instance?.Play(INGAMEEFFECT.IGE_CONGRATULATION_ALBATROSS);
    }

    /// <summary>The round can't go on: back to the lobby, with a sentence that says why.</summary>
    public static void LeaveBrokenRound(string reason)
    {
        UIWindowManager.Instance?.ShowMessagePopup(reason);
        Engine.EndGame();
    }

    /// <summary>
    /// The last hole is played: the own golfer stands beside the score card, or the one whom the player has looked on at.
    /// </summary>
    public void ShowRoundResult()
    {
        OpenScreen();
        Golfer?.EndShow();
        CPlayerManager.SetActive(
            Room.IsObserverMode ? CPlayerManager.GetRoomPlayerByVexaID(Room.OwnSide.userVexaKey) : CPlayerManager.MyPlayerInstance(), true);
        // somebody has given up in the middle of its turn
        if (Golfer is { PlayerState: < PLAYERSTATE.PS_HOLEIN } golfer) golfer.SetState(PLAYERSTATE.PS_PVPRESULT);
        Eye.ChangeState(nameof(SubResultCamera));
        if (UIWindowManager.Instance is { } windows) windows.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_FINISH);
        else FinishRound();
    }

    /// <summary>What the result's "next" leads to. Near the pin there is none, and the last ball leads here.</summary>
    public void FinishRound()
    {
        if (Room.IsPaidRound)
        {
            if (Room.IsSingleGameLearningMode) FinishLesson();
            else TellResult();
            return;
        }
        Engine.EndRound();
        if (IsSharedRoundOver) EndPaidRound();
        else StartAwardDirection([new MessageParam(Room.CurGameRule!.MakeGameResult())]);
    }
}
