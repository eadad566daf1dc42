using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

sealed class TeamMatchMenuRoute() : MenuRoute("UI_TEAMMATCH_MAIN_New", [.. MenuRoutes.TeamRequests, GAME_REQ_GEAR_SCROLL_INFO,
    GAME_REQ_PERIOD_PACKAGE_INFO, GAME_REQ_GRADEUP_PACKAGE_INFO, GAME_REQ_TEAM_RANK_DATA])
{
    protected override bool CanEnter(MenuChange change)
    {
        if (!change.IsShortCut) return true;
        TeamMatchManager match = TeamMatches;
        if (!Windows.GetMenuOpenConditions(change.Menu)) RedirectToLobby(change.Menu);
        else if (match.IsSeasonOpen()) return true;
        else DenyEntryUntil(change, match.GetTeamMatchSeasonTime(match.CheckTeamMatchFinishTime()) - Now);
        return false;
    }

    /// <summary>While a season's results are being calculated, its end is shown instead.</summary>
    protected override void RequestDataAndOpen(MenuChange change) =>
        TeamMatches.CheckTeamMatchFinishTimeAndRunCallback(() => base.RequestDataAndOpen(change));
}
