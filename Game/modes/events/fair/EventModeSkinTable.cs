/*
 * Carries the text keys and picture names that the fair's screens read through
 * Fairs.GetCurrentSkinID; the strings start out empty rather than null, and group_id ties them to
 * a fair.
 */
namespace Q4;

/// <summary>The words and pictures of a fair.</summary>
public sealed class EventModeSkinTable
{
    [ExcelKey("GROUP_ID")] public int group_id;
    [ExcelKey("TITLE_KEY")] public string title_key = "";
    [ExcelKey("DESC_TEXT_KEY")] public string desc_key = "";
    [ExcelKey("REWARD_BTN_IMG")] public string final_rewardBtn = "";
    [ExcelKey("BG_IMG")] public string bgImg = "";
    [ExcelKey("SUB_BG_IMG1")] public string subBgImg1 = "";
    [ExcelKey("SUB_BG_IMG2")] public string subBgImg2 = "";
    [ExcelKey("SHOP_TEXT_KEY")] public string shop_text = "";
}
