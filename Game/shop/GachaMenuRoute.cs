using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

sealed class GachaMenuRoute() : MenuRoute("UI_GACHA",
    [.. MenuRoutes.RewardRequests, GAME_REQ_GACHA_POINT_DATA, GAME_REQ_PERIOD_PACKAGE_INFO, GAME_REQ_GRADEUP_PACKAGE_INFO,
        GAME_REQ_COSTUME_PIECE_INFO])
{
    protected override bool CanEnter(MenuChange change)
    {
        Gacha.PointTypeToRequest = eGACHA_POINT_TYPE.eGEAR_GACHA_POINT;
        return true;
    }

    protected override void Open(MenuChange change) => base.Open(change.WithTab<GACHA_MENU_PANEL>("menuTab", _ => change.Tab));
}
