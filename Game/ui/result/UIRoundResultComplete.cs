namespace Plumefrolic;

/// <summary>
/// The buttons at the end of a round: show the score card, repeat the round, and leave. Fairs in automatic play restart after a countdown.
/// </summary>
public sealed class UIRoundResultComplete : Component
{
    public SceneObject buttonShowLeaderBoard;
    public SceneObject buttonRestartGame;
    public SceneObject m_RestartIcon;
    public Q4Text autoRestartRemainTimeText;

    bool isLeaving;
    Routine? restartRoutine;

    public void SetUI(bool active)
    {
        Object.Active = active;
        bool restartsAutomatically = AutoNext.IsEnabled;
        buttonShowLeaderBoard.Active = !Room.IsNearPinGame && !Room.IsSingleGameLearningMode;
        buttonRestartGame.Active = Room.IsSingleLeaguePlayQuest && (restartsAutomatically || !RoundMissions.CheckComplete())
            || NextTry is not null;
        ShowCountdown(restartsAutomatically);
        if (active && restartsAutomatically) restartRoutine = StartRoutine(AutoNext.CountDown(autoRestartRemainTimeText, Restart));
    }

    /// <summary>The next try at a stroke round of the league; null if there is none.</summary>
    static NextLeagueTry? NextTry => Room.IsSingleLeagueStrokeGameAll && League.GetCurrentSingleLeagueGame() is { } game
        && new NextLeagueTry(game) is { IsPossible: true } next ? next : null;

    void ShowCountdown(bool isVisible)
    {
        m_RestartIcon.Active = !isVisible;
        autoRestartRemainTimeText.Object.Active = isVisible;
    }

    /// <summary>Restarts the round. If that isn't possible, the normal button remains.</summary>
    void Restart()
    {
        StopCountdown();
        ReStartGameButton();
    }

    void StopCountdown()
    {
        restartRoutine?.Stop();
        restartRoutine = null;
        ShowCountdown(false);
    }

    /// <summary>Leaves the round. After a match, two players also leave their room, while larger groups return to theirs.</summary>
    public void NextButton() => Leave(LeaveRound);

    public static void LeaveRound()
    {
        if (Room.IsShared && !Room.IsMultiFriendlyMatchGame) MessageQueue.SendEvent("LeaveRoom");
        GameEngine.EndGame();
    }

    public void ChangeBoardButton() => Windows?.ShowHoleResult(eHOLE_RESULT_MODE.ROUND_RESULT);

    /// <summary>The first press only stops the countdown.</summary>
    public void OnShowRestartPopup()
    {
        if (restartRoutine is not null)
        {
            StopCountdown();
            return;
        }
        string question = CTextData.GetText("EVENT_MODE_MESSAGE_6");
        Windows?.ShowPopupBaisc2Buttons(UIWindowBase.EnumUIWindowType.menuPopup, popup =>
        {
            popup.OnClose();
            ReStartGameButton();
        }, static popup => popup.OnClose(), "RESULT_AGAIN", NextTry is { } next ? $"{question}\n{next.PriceText}" : question,
            "EVENT_MODE_MESSAGE_7", "820103", isLeftMain: true);
    }

    /// <summary>Restarts the round, unless its stage has closed or the player can't pay for it.</summary>
    public void ReStartGameButton()
    {
        if (NextTry is { } next)
        {
            Q4Button button = buttonRestartGame.Get<Q4Button>()!;
            if (Windows.CheckFunds(next.Price)) next.Start(button, onRefused: () => button.Interactable = true);
        }
        else if (PlayQuests.GetClosedTextKey(Room.SingleGameMode) is { } closedTextKey)
            Windows?.ShowMessagePopup(closedTextKey, onConfirmCallback: NextButton);
        else if (PlayQuests.CanTryAgain()) Leave(static () => MessageQueue.SendEvent("ToEndGame", ["true"]));
    }

    /// <summary>Handles only the first press of any button.</summary>
    void Leave(Action action)
    {
        if (isLeaving) return;
        isLeaving = true;
        BlackFade.Run(() =>
        {
            Windows?.GetPopup<UI_MoneyAlarm>()?.OnClose();
            action();
        });
    }
}
