namespace Q4;

/// <summary>A nature skill of a golfer, which is improved with nature points.</summary>
public sealed class CharacterNatureSkillTree
{
    /// <summary>The number of the golfer's set of nature skills.</summary>
    [ExcelKey("NATURE_INDEX")] public int group_num;
    [ExcelKey("SKILL_GROUP")] public int group_idx;
}
