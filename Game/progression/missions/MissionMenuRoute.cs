/*
 * Routes to UI_Mission, adding the MISSION_TAB_TYPE tab unconverted before the base opens.
 */
namespace Plumefrolic;

sealed class MissionMenuRoute() : MenuRoute("UI_Mission", MenuRoutes.RewardAndPackageRequests)
{
    protected override void Open(MenuChange change) => base.Open(change.WithTab<MISSION_TAB_TYPE>("TAB_TYPE", static tab => tab));
}
