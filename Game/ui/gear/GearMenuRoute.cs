namespace Plumefrolic;

sealed class GearMenuRoute() : MenuRoute("UI_Gear", MenuRoutes.RewardAndPackageRequests)
{
    protected override void Open(MenuChange change) => base.Open(change.WithTab<ITEM_TYPE>("TAB_TYPE", static tab => tab));
}
