namespace Plumefrolic;

/// <summary>An ability that a skill slot may hold.</summary>
public sealed class CCaddieSkillGroup
{
    [ExcelKey("GROUP")] public int id;
    [ExcelKey("ABILITY_GROUP")] public long ability_group;
}
