using Q4.GAME;

namespace Plumefrolic;

/// <content>The ways out of a match. The servers hear of each match once.</content>
public sealed partial class UI_TeamMatchInGame
{
    /// <summary>The answer opens the result, unless the match was given up from another device.</summary>
    void EndGame() => Tell(match.GetResult(), answered: static () =>
    {
        if (Windows.GetMenuPopup<UI_TeamMatchInGame_Result>() is null) Windows.LeaveTeamMatch();
    });

    public void GiveUp()
    {
        if (isOver) Windows.LeaveTeamMatch(); // the server has closed the way back at the end: the player may try again
        else Windows.ShowMessagePopupWithClose(CTextData.GetText("INGAME_MENU_02"), "TEAM_GIVE_UP",
            () => Tell(eRESULT.GIVEUP, Windows.LeaveTeamMatch));
    }

    void Tell(eRESULT result, Action answered)
    {
        if (isOver) return;
        isOver = true;
        StopAllRoutines();
        TeamMatchUserInfo own = match.BlueData.UserInfo, other = match.RedData.UserInfo;
        Network.TellTeamMatchResult(result, new TeamMatchSide(own.userName, own.vexaKey, match.LadderPoint, match.Rank),
            new TeamMatchSide(other.userName, other.vexaKey, other.ladderPoint, other.rank),
            result == eRESULT.GIVEUP ? null : new TeamMatchRecord(match).JsonObject, SingleRoundingSave.Instance.SaveKey)
            .Await(answered, refused: () => AskAgain(result, answered));
    }

    /// <summary>
    /// The match waits on the device until the servers know of it. The buttons are there again for a player who doesn't want to wait for
    /// that.
    /// </summary>
    void AskAgain(eRESULT result, Action answered)
    {
        if (Saves.IsPaid)
        {
            Windows.LeaveTeamMatch(); // later rounds have taken its place on the server
            return;
        }
        isOver = false;
        Windows.ShowMessagePopupWithClose(CTextData.GetText("TEAM_RESULT_LOST"),
            onConfirmCallback: () => Tell(result, answered))?.CloseCallback = GoOn;
    }

    void GoOn()
    {
        if (this != null && !match.IsDecided(CurrentHole)) StartRoutine(Broadcast());
    }
}
