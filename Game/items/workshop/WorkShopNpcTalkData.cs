namespace Q4;

/// <summary>What the workshop's owner may say at a step.</summary>
public sealed class WorkShopNpcTalkData
{
    [ExcelKey("CATEGORY")] public eWORKSHOP_CATEGORY WorkShopType;
    [ExcelKey("SUB_CATEGORY")] public eWORKSHOP_STATE WorkShopState;
    [ExcelKey("TEXT_1")] public string text1 = "";
    [ExcelKey("TEXT_2")] public string text2 = "";
    [ExcelKey("TEXT_3")] public string text3 = "";

    public string[] textList => [text1, text2, text3];
}
