namespace Plumefrolic;

/// <summary>One level of a caddie skill.</summary>
public sealed class CCaddieSkill : AbilityData
{
    [ExcelKey("GROUP")] public int group;
}
