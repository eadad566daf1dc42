using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class GolferDriveTests : WidgetTest
{
    public GolferDriveTests() => ItemManager.Instance.Parse();

    /// <param name="tenths">What the golfer's driver adds to the power.</param>
    [Theory]
    [InlineData(4)]
    [InlineData(7)]
    public void A_golfer_said_to_drive_far_enough_for_a_hole_does(short tenths)
    {
        const int Skylark = 410071;
        CUnitManager.Instance.SetOptionDirty(b_UseYard: false);
        InventoryManager.Instance.SetServerGearItem(new GEARITEM
        {
            itemUniqueId = 1, itemId = Skylark, itemRank = (byte)eITEM_RANK.EPIC, equipCharSlot = (byte)eCHAR_TYPE.D01,
            totalAbt = [tenths, 0, 0, 0, 0],
        }, isNew: false);
        UI_PlayQuestMemberInfoIcon golfer =
            ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_TrainingDialog")!.Make(
                Main).GetInChildren<UI_PlayQuestMemberInfoIcon>(hidden: true)!;
        golfer.SetInfo(eCHAR_TYPE.D01, null!, turn: 0);
        int shown = int.Parse(golfer.characterDistanceText.text.Split(' ')[0]);
        Assert.Equal((true, false), (golfer.CheckDistance(shown), golfer.CheckDistance(shown + 1)));
    }
}
