/*
 * Opens UI_Mission with the change's MISSION_TAB_TYPE handed on unconverted as TAB_TYPE.
 */
namespace Plumefrolic;

sealed class MissionDoor() : MenuDoor("UI_Mission", MenuDoors.RewardsAndPackages)
{
    protected override void Open(MenuChange change) => base.Open(change.AtTab<MISSION_TAB_TYPE>("TAB_TYPE", static tab => tab));
}
