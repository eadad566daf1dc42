using static NetMessage.eSERVER_GAME_REQ;

namespace Plumefrolic;

sealed class CostumeShopMenuRoute()
    : MenuRoute("UI_CostumeShop", [.. MenuRoutes.RewardRequests, GAME_REQ_GACHA_POINT_DATA, GAME_REQ_PERIOD_PACKAGE_INFO,
        GAME_REQ_GRADEUP_PACKAGE_INFO, GAME_REQ_COSTUME_SLOT_MACHINE_INFO, GAME_REQ_COSTUME_PIECE_INFO])
{
    protected override bool CanEnter(MenuChange change)
    {
        Gacha.PointTypeToRequest = eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT;
        return true;
    }

    protected override void Open(MenuChange change) =>
        base.Open(change.WithTab<COSTUME_SHOP_PANEL>("COSTUME_SHOP_PANEL", static tab => tab));
}
