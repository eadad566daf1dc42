using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

sealed class ProgressMenuRoute() : MenuRoute("UI_MatchProgress", MenuRoutes.RewardAndPackageRequests)
{
    /// <summary>The team's rank only counts while a season of team matches runs.</summary>
    protected override IReadOnlyList<eSERVER_GAME_REQ> Requests =>
        TeamMatches.HasSeason
            ? [.. MenuRoutes.RewardRequests, GAME_REQ_PERIOD_PACKAGE_INFO, GAME_REQ_GRADEUP_PACKAGE_INFO, GAME_REQ_TEAM_RANK_DATA,
                GAME_REQ_COSTUME_PIECE_INFO]
            : base.Requests;
}
