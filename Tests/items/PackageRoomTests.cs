/*
 * Fills the gear bag until a chosen number of slots is free, then checks whether receiving a
 * package would raise the warning that there is no room.
 */
using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

public sealed class PackageRoomTests : WorldTest
{
    const int Basket = 496003, BoxesInBasket = 8, Wood = 410011;

    /// <summary>The boxes in a package are opened at once, and the server takes back what doesn't fit.</summary>
    [Theory]
    [InlineData(BoxesInBasket, false)]
    [InlineData(BoxesInBasket - 1, true)]
    public void All_boxes_of_a_package_need_room(int freeSlots, bool isFull)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        // Adds GearSlotCount - freeSlots unworn items, with ids counting down to 1 so that none
        // repeats. Seven free slots are one too few for eight boxes.
        for (int i = ItemManager.Instance.GearSlotCount - freeSlots; i > 0; i--)
            InventoryManager.Instance.SetServerGearItem(
                new GEARITEM { itemUniqueId = i, itemId = Wood, equipCharSlot = SIZE_DEFINE.NOT_EQUIP }, isNew: false);
        Assert.Equal(isFull, InventoryManager.Instance.IsFullWarningItemRecv(Basket, eITEM_TYPE.PACKAGE, 0, out eITEM_TYPE maxType));
        if (isFull) Assert.Equal(eITEM_TYPE.GEAR, maxType);
    }
}
