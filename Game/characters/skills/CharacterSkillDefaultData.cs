namespace Q4;

/// <summary>Something that only one golfer can do, from some level on.</summary>
public sealed class CharacterSkillDefaultData
{
    [ExcelKey("SKILL_DEFAULT_INDEX")] public int charId;
    [ExcelKey("UNLOCK_LV")] public int unlockLv;
    [ExcelKey("SKILL_GROUP1")] public int skillGroup;
}
