namespace Q4;

/// <summary>How long and how fast the ring moves in a phase of the draw for a nature skill.</summary>
public sealed class CharacterSkillNatureAni
{
    [ExcelKey("TYPE")] public NATURE_SKILL_ANI_TYPE ani_type;

    /// <summary>How many seconds it takes.</summary>
    [ExcelKey("MIN")] public int min_move;
    [ExcelKey("MAX")] public int max_move;

    /// <summary>In steps a second.</summary>
    [ExcelKey("SPEED")] public int speed;
}
