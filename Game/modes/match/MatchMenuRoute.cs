using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

sealed class MatchMenuRoute() : MenuRoute("UI_GameMode_MATCH",
    [.. MenuRoutes.RewardRequests, GAME_REQ_SINGLE_GAME_INFO, GAME_REQ_PERIOD_PACKAGE_INFO, GAME_REQ_GRADEUP_PACKAGE_INFO])
{
    public override string GetTemplate(Metadata metadata) =>
        metadata.ContainsKey(UITutorialMatchMode.keyActId) ? "UI_TUTORIAL_MATCH" : Template;

    protected override bool CanEnter(MenuChange change)
    {
        if (!base.CanEnter(change)) return false;
        Matches.mMatchState = eMATCH_STATE.MATCH_STATE_ENTER;
        Matches.mMatchMode = eMATCH_MODE.MATCH_MODE_SINGLE;
        return true;
    }
}
