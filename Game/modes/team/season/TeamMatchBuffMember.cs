namespace Plumefrolic;

/// <summary>The bonus for several different golfers in a team. Rows add up.</summary>
public sealed class TeamMatchBuffMember
{
    [ExcelKey("MEMBER_COUNT")] public int count;
    [ExcelKey("BUFF_TYPE")] public eTEAMMATCH_MEMBER_BUFF_TYPE buffType;

    /// <summary>Points on each stat.</summary>
    [ExcelKey("BUFF_VALUE")] public float buff;
}
