namespace Q4;

/// <summary>A skill that only one golfer has, and the level that unlocks it.</summary>
public sealed class CharacterSkillDefaultData
{
    [ExcelKey("SKILL_DEFAULT_INDEX")] public int charId;
    [ExcelKey("UNLOCK_LV")] public int unlockLv;
    [ExcelKey("SKILL_GROUP1")] public int skillGroup;

    /// <summary>Further parts of the skill, which cards can strengthen; 0 for none.</summary>
    [ExcelKey("SKILL_GROUP2")] public int skillGroup2;
    [ExcelKey("SKILL_GROUP3")] public int skillGroup3;

    /// <param name="part">From 0.</param>
    public int GetGroup(int part) => part switch { 0 => skillGroup, 1 => skillGroup2, _ => skillGroup3 };
}
