using Engine;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>Parts are dragged to the place where they are swapped.</summary>
public sealed class PartSwapTests : WidgetTest
{
    readonly UI_DisassemblyWnd window;

    public PartSwapTests()
    {
        ItemManager.Instance.Parse();
        UI_DisassemblyWnd.InitiateAndShow(SkillPiece.Instance.GetAllSkillPiece()[0]);
        Run(0.5f);
        window = Windows.GetPopup<UI_DisassemblyWnd>()!;
    }

    void Drag(Slot from, Slot to)
    {
        Drag(UISpace.GetCenterPixel(from.Rect), UISpace.GetCenterPixel(to.Rect), 0.05f);
        Run(0.1f);
    }

    [Fact]
    public void A_new_part_replaces_the_one_lying_there()
    {
        ItemInventory grid = window.mDropGrid;
        Assert.Equal(("Simple parts", 0), GetTitleAndSlot());
        Drag(grid.SlotsInInventory[1], grid.m_Deck);
        Assert.Equal(("Fine parts", 1), GetTitleAndSlot());
        Drag(grid.SlotsInInventory[2], grid.SlotsInInventory[0]); // beside the place
        Assert.Equal(("Fine parts", 1), GetTitleAndSlot());
        Drag(grid.m_Deck, grid.SlotsInInventory[1]);
        Assert.Equal(("Drag parts here to swap them", -1), GetTitleAndSlot());
        Assert.False(window.mBtnOk.Interactable);

        (string, int) GetTitleAndSlot() => (window.m_Title.text,
            Array.FindIndex(grid.SlotsInInventory, static slot => slot.CurSlotState == SLOT_STATE.ITEM_EQUIP_INVEN));
    }

    /// <summary>A player who has the best parts can't swap them for better ones.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void Parts_are_swapped_as_long_as_there_are_better_ones(int pieceIndex, bool canSwap)
    {
        window.Show(SkillPiece.Instance.GetAllSkillPiece()[pieceIndex]);
        Assert.Equal(canSwap, window.mBtnOk.Interactable);
    }
}
