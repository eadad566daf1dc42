namespace Plumefrolic;

sealed class GearDoor() : MenuDoor("UI_Gear", MenuDoors.RewardsAndPackages)
{
    protected override void Open(MenuChange change) => base.Open(change.AtTab<ITEM_TYPE>("TAB_TYPE", static tab => tab));
}
