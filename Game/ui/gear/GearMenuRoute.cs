namespace Plumefrolic;

sealed class GearMenuRoute() : MenuRoute("UI_Gear", MenuRoutes.RewardsAndPackages)
{
    protected override void Open(MenuChange change) => base.Open(change.AtTab<ITEM_TYPE>("TAB_TYPE", static tab => tab));
}
