namespace Q4;

/// <summary>How the ring runs in a part of the draw for a golfer's nature.</summary>
public sealed class CharacterSkillNatureAni
{
    [ExcelKey("TYPE")] public NATURE_SKILL_ANI_TYPE ani_type;

    /// <summary>How many seconds it takes.</summary>
    [ExcelKey("MIN")] public int min_move;
    [ExcelKey("MAX")] public int max_move;

    /// <summary>In steps a second.</summary>
    [ExcelKey("SPEED")] public int speed;
}
