namespace Q4;

/// <summary>A level of a skill that golfers can learn.</summary>
public sealed class CharacterSkillData : AbilityData
{
    /// <summary>All levels of a skill share it.</summary>
    [ExcelKey("SKILL_GROUP")] public int group_idx;
    [ExcelKey("SKILL_TYPE")] public eSKILL_TYPE skillType;

    /// <summary>The price of each level, in skill points or nature points. A golfer's own skills cost neither.</summary>
    [ExcelKey("SP_IN_VALUE")] public int pointRequired;
    [ExcelKey("NP_IN_VALUE")] public int naturePointRequired;
    [ExcelKey("MAX_UPGRADE")] public int maxSkill;
    [ExcelKey("OPEN_LV")] public int openCharacterLevel;

    public eCHAR_POINT PointKind =>
        pointRequired > 0 ? eCHAR_POINT.SKILL : naturePointRequired > 0 ? eCHAR_POINT.NATURE : eCHAR_POINT.PASSIVE_SKILL;

    public int Price => Math.Max(pointRequired, naturePointRequired);
}
