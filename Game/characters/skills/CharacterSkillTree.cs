namespace Q4;

/// <summary>A place in a golfer's training: four stand in a row, and most open when the one before them is complete.</summary>
public sealed class CharacterSkillTree
{
    /// <summary>The golfer's number.</summary>
    [ExcelKey("SKILL_TREE_INDEX")] public int group_num;

    /// <summary>Counted from 1, row by row.</summary>
    [ExcelKey("INDEX")] public int idx;
    [ExcelKey("SKILL_GROUP")] public int group_idx;

    /// <summary>The places any of which opens this one, with blanks between.</summary>
    [ExcelKey("SKILL_TREE")] public string priorSkillString = "";

    public int[] prior_skill = [];
}
