namespace Plumefrolic;

sealed class MissionMenuRoute() : MenuRoute("UI_Mission", MenuRoutes.RewardsAndPackages)
{
    protected override void Open(MenuChange change) => base.Open(change.AtTab<MISSION_TAB_TYPE>("TAB_TYPE", static tab => tab));
}
