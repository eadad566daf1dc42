namespace Q4;

/// <summary>What a recipe asks of the piece that the player puts into one of its slots. Several rows can be about one slot.</summary>
public sealed class WorkShopConditionMaterialData
{
    [ExcelKey("IN_CM_GROUP_ID")] public int matGroupId;

    /// <summary>The slot.</summary>
    [ExcelKey("ID")] public int id;
    [ExcelKey("INDEX")] public int index;
    [ExcelKey("TYPE")] public eITEM_TYPE matType;
    [ExcelKey("CONDITION")] public eWORKSHOP_CONDITION matConditionType;
    [ExcelKey("VALUE")] public int matConditionValue;
    [ExcelKey("CONDITION_MATERIAL_DESC")] public string desc = "";

    public CraftRequirement Requirement => new(index, matType, matConditionType, matConditionValue);

    /// <summary>Stats are shown in whole points.</summary>
    public string GetDescStr() => CTextData.GetTextFormat(desc,
        matConditionType is >= eWORKSHOP_CONDITION.GEAR_POWER_OVER and <= eWORKSHOP_CONDITION.GEAR_OVR_UNDER
            ? matConditionValue / (float)CharacterStats.Point : matConditionValue);
}
