using Q4.GAME;

namespace Plumefrolic;

/// <content>The end of a match. Each match is reported to the servers once.</content>
public sealed partial class UI_TeamMatchInGame
{
    /// <summary>The answer normally opens the result. It doesn't if the match was given up on another device.</summary>
    void EndGame() => ReportResult(match.GetResult(), onAnswered: static () =>
    {
        if (Windows.GetMenuPopup<UI_TeamMatchInGame_Result>() is null) Windows.LeaveTeamMatch();
    });

    public void GiveUp()
    {
        if (isOver) Windows.LeaveTeamMatch(); // the result has already been sent
        else Windows.ShowMessagePopupWithClose(CTextData.GetText("INGAME_MENU_02"), "TEAM_GIVE_UP",
            () => ReportResult(eRESULT.GIVEUP, Windows.LeaveTeamMatch));
    }

    void ReportResult(eRESULT result, Action onAnswered)
    {
        if (isOver) return;
        isOver = true;
        StopAllRoutines();
        TeamMatchUserInfo ownTeam = match.BlueData.UserInfo, opponent = match.RedData.UserInfo;
        Network.SendTeamMatchResult(result, new TeamMatchSide(ownTeam.userName, ownTeam.vexaKey, match.LadderPoint, match.Rank),
            new TeamMatchSide(opponent.userName, opponent.vexaKey, opponent.ladderPoint, opponent.rank),
            result == eRESULT.GIVEUP ? null : new TeamMatchRecord(match).JsonObject, SingleRoundingSave.Instance.SaveKey)
            .Await(onAnswered, onRefused: () => OfferRetry(result, onAnswered));
    }

    /// <summary>
    /// The match stays saved until the servers have accepted it. The buttons are enabled again for a player who doesn't want to wait.
    /// </summary>
    void OfferRetry(eRESULT result, Action onAnswered)
    {
        if (TeamMatchSaves.IsAlreadyCounted)
        {
            Windows.LeaveTeamMatch(); // the server has a newer round in its place
            return;
        }
        isOver = false;
        Windows.ShowMessagePopupWithClose(CTextData.GetText("TEAM_RESULT_LOST"),
            onConfirmCallback: () => ReportResult(result, onAnswered))?.CloseCallback = ContinueBroadcast;
    }

    void ContinueBroadcast()
    {
        if (this != null && !match.IsDecided(CurrentHole)) StartRoutine(Broadcast());
    }
}
