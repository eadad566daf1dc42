namespace Plumefrolic;

/// <content>
/// The result of a round that the server pays. The round itself needs no server; if the connection breaks, the result is sent again after
/// reconnecting.
/// </content>
public sealed partial class SceneMainGame
{
    /// <summary>Sends the message that the server hasn't answered yet; null if there is none.</summary>
    Action? pendingReport;

    /// <summary>Whether the last message will be sent again after reconnecting.</summary>
    public bool HasPendingReport => pendingReport is not null;

    static UIRoundResultBase? RoundResult => Hud?.UiRoundResultGroup;

    void SendResult()
    {
        pendingReport = SendResult;
        Story.EndRound();
        QuestManager.SendClearedTasks();
        Network.SendRoundResult(bGiveup: Room.Host.IsSingleMatchGiveUp);
    }

    /// <summary>Sets what to send again after reconnecting.</summary>
    /// <param name="report">Null once the server has answered.</param>
    public void SetPendingReport(Action? report) => pendingReport = report;

    void OnGameAnsSingleLeagueGameResult(sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT msg) => OnGameAnsSingleGameResult(CNetwork.AsRoundResult(msg));

    void OnGameAnsSingleGameResult(sGAME_ANS_SINGLE_GAME_RESULT msg)
    {
        Action report = pendingReport ?? SendResult;
        pendingReport = null;
        if (msg.err != 0) OfferRetry(report);
        else if (msg.isGiveUp && !HasLostByLeaving) LeaveRound();
        else EndPaidRound();
    }

    /// <summary>A player who gives up a ranked match sees the cost.</summary>
    static bool HasLostByLeaving => Room.IsRankedMatch && Room.Host.IsSingleMatchGiveUp;

    /// <summary>
    /// The server hasn't accepted the result. A player who leaves finds the round again at the next login. The dialog must be answered
    /// because nothing else can be pressed.
    /// </summary>
    static void OfferRetry(Action resend)
    {
        UIPopupBase? dialog =
            UIWindowManager.Instance?.ShowPopupBaisc2Buttons(UIWindowBase.EnumUIWindowType.overlayPopup_15, static popup =>
        {
            popup.OnClose();
            GameEngine.EndGame();
        }, popup =>
        {
            popup.OnClose();
            resend();
        }, "RESULT_NOT_TAKEN", "RESULT_KEPT", "QUIT_LEAVE", "PATCH_TRY_AGAIN");
        if (dialog is not null) (dialog.EnableBackgroundClose, dialog.EnableBackButtonTouchClose) = (false, false);
    }

    /// <summary>The result waits for the ceremony. Near-pin games have none.</summary>
    void EndPaidRound()
    {
        if (!Room.IsNearPinGame || RoundResult is null) StartAwardDirection([new MessageParam(Room.CurGameRule!.MakeGameResult())]);
        RoundResult?.Init();
        RoundResult?.StartUI();
    }

    /// <summary>Returns to the menus, unless the player wants to try again.</summary>
    static void LeaveRound()
    {
        bool shouldRestart = GameEngine.ingameSingleRestartByMyself;
        GameEngine.ingameSingleRestartByMyself = false;
        if (shouldRestart) PlayQuests.Restart();
        else GameEngine.EndGame();
    }

    void OnGameNotMissionDailyUpdate(sGAME_NOT_MISSION_DAILY_UPDATE msg) => RoundResult?.OnMissionReceived();
}
