namespace Plumefrolic;

/// <summary>What a team gets for bringing several golfers. Rows add up.</summary>
public sealed class TeamMatchBuffMember
{
    [ExcelKey("MEMBER_COUNT")] public int count;
    [ExcelKey("BUFF_TYPE")] public eTEAMMATCH_MEMBER_BUFF_TYPE buffType;

    /// <summary>Points on each stat.</summary>
    [ExcelKey("BUFF_VALUE")] public float buff;
}
