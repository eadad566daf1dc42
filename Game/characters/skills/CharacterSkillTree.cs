namespace Q4;

/// <summary>A slot in a golfer's skill tree. Each row has four, and most of them unlock when the one before is complete.</summary>
public sealed class CharacterSkillTree
{
    /// <summary>The number of the skill tree.</summary>
    [ExcelKey("SKILL_TREE_INDEX")] public int group_num;

    /// <summary>Counted from 1, row by row.</summary>
    [ExcelKey("INDEX")] public int idx;
    [ExcelKey("SKILL_GROUP")] public int group_idx;

    /// <summary>The slots that unlock this one, separated by blanks. One complete slot is enough.</summary>
    [ExcelKey("SKILL_TREE")] public string priorSkillString = "";

    public int[] prior_skill = [];
}
