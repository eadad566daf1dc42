namespace Q4;

/// <summary>The price for resetting skills.</summary>
public sealed class CharacterSkillReset
{
    [ExcelKey("TYPE")] public eSKILL_RESET_TYPE skillResetType;
    [ExcelKey("TYPE_SUB")] public eSKILL_RESET_TYPE_SUB skillResetSubType;

    /// <summary>The item ID of the ticket that it costs.</summary>
    [ExcelKey("COST_ID")] public int costID;
    [ExcelKey("COST_COUNT")] public int costCount;
}
