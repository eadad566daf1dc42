namespace Plumefrolic;

/// <summary>A level of something that caddies can do.</summary>
public sealed class CCaddieSkill : AbilityData
{
    [ExcelKey("GROUP")] public int group;
}
