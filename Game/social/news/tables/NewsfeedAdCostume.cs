namespace Q4;

/// <summary>The pictures for an advertisement.</summary>
public sealed class NewsfeedAdCostume
{
    [ExcelKey("ID")] public eNEWS_CATEGORY id;
    [ExcelKey("IMG")] public string[] imagePath = [];
}
