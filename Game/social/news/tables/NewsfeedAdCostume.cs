namespace Q4;

/// <summary>Pictures of what an advertisement is for.</summary>
public sealed class NewsfeedAdCostume
{
    [ExcelKey("ID")] public eNEWS_CATEGORY id;
    [ExcelKey("IMG")] public string[] imagePath = [];
}
