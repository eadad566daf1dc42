using NetMessage;
using Plumefrolic.Desktop;
using Q4;

namespace Plumefrolic.Tests;

public sealed class CraftShelfTests : WorldTest
{
    [Fact]
    public void Words_are_made_only_for_golfers_who_can_say_them()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)eCHAR_TYPE.D04 });
        Assert.Equal([eCHAR_TYPE.D04], WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.ETC).SelectMany(static row => row)
            .Where(static recipe => recipe.resultType == eITEM_TYPE.EMOTICON)
            .Select(static recipe => EmoticonManager.Instance.GetEmoticon(recipe.resultId)!.charType).Distinct());
    }
}
