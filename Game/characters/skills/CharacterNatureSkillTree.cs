namespace Q4;

/// <summary>A side of a golfer's nature, which grows with nature points.</summary>
public sealed class CharacterNatureSkillTree
{
    /// <summary>The golfer's number.</summary>
    [ExcelKey("NATURE_INDEX")] public int group_num;
    [ExcelKey("SKILL_GROUP")] public int group_idx;
}
