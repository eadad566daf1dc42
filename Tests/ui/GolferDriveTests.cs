/*
 * Checks that the distance printed on a golfer's icon is the last whole one the golfer passes.
 * Each case equips a driver, fills the icon through SetInfo, then feeds the number parsed from its
 * text back into CheckDistance.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class GolferDriveTests : WidgetTest
{
    /// <summary>
    /// xUnit builds a new instance for each case, so the items are parsed before either one runs.
    /// </summary>
    public GolferDriveTests() => ItemManager.Instance.Parse();

    /// <param name="powerTenths">What the golfer's driver adds to the power.</param>
    [Theory]
    [InlineData(4)]
    [InlineData(7)]
    public void A_golfer_said_to_drive_far_enough_for_a_hole_does(short powerTenths)
    {
        const int Skylark = 410071;
        CUnitManager.Instance.SetOptionDirty(useYards: false);
        InventoryManager.Instance.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = 1, itemId = Skylark, itemRank = (byte)eITEM_RANK.EPIC, equipCharSlot = (byte)eCHAR_TYPE.D01,
            totalAbt = [powerTenths, 0, 0, 0, 0],
        }, isNew: false);
        UI_PlayQuestMemberInfoIcon golfer =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_TrainingDialog")!.Create(
                MainCanvas).GetInChildren<UI_PlayQuestMemberInfoIcon>(includeHidden: true)!;
        golfer.SetInfo(eCHAR_TYPE.D01, null!, turn: 0);
        int shownDistance = int.Parse(golfer.characterDistanceText.text.Split(' ')[0]);
        // An overstated number fails the first check; one understated by a whole unit fails the
        // second.
        Assert.Equal((true, false), (golfer.CheckDistance(shownDistance), golfer.CheckDistance(shownDistance + 1)));
    }
}
