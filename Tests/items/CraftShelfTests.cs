using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

public sealed class CraftShelfTests : WorldTest
{
    [Fact]
    public void Phrases_are_made_only_for_golfers_who_can_say_them()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D04 });
        Assert.Equal([eCHAR_TYPE.D04], WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.ETC).SelectMany(static row => row)
            .Where(static recipe => recipe.resultType == eITEM_TYPE.EMOTICON)
            .Select(static recipe => EmoticonManager.Instance.GetEmoticon(recipe.resultId)!.charType).Distinct());
    }

    /// <summary>Golfers keep what they wear, and a piece that is already in a slot isn't offered again.</summary>
    [Theory]
    [InlineData(1, false, 0, true)]
    [InlineData(1, false, 1, false)]
    [InlineData(2, false, 1, true)]
    [InlineData(1, true, 0, false)]
    [InlineData(2, true, 0, true)]
    [InlineData(2, true, 1, false)]
    public void Clothes_are_offered_while_some_of_a_kind_are_left(int ownedCount, bool isWorn, int chosenCount, bool isOffered)
    {
        const int FinestClothes = 5, Legend = 510111;
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        InventoryManager.Instance.SetServerCostumeInfo(new COSTUME
        {
            itemUniqueId = 7, costumeId = Legend, costumeRank = (byte)eITEM_RANK.LEGENDARY, costumeCount = ownedCount,
            costumeEquipCharSlot = isWorn ? (byte)eCHAR_TYPE.D01 : SIZE_DEFINE.NOT_EQUIP,
        });
        ulong key = InventoryManager.GetServerIndex(7, ITEM_TYPE.CLOTHES);
        Assert.Equal(isOffered,
            WorkShopManager.Instance.GetWorkshopConditionMaterialList(FinestClothes, 1,
                [.. Enumerable.Repeat(key, chosenCount)]).Count > 0);
    }
}
