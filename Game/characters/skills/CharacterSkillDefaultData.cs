namespace Q4;

/// <summary>A skill that only one golfer has, and the level that unlocks it.</summary>
public sealed class CharacterSkillDefaultData
{
    [ExcelKey("SKILL_DEFAULT_INDEX")] public int charId;
    [ExcelKey("UNLOCK_LV")] public int unlockLv;
    [ExcelKey("SKILL_GROUP1")] public int skillGroup;
}
