namespace Q4;

/// <summary>How hard a hole is for golfers who are only reckoned. Rates are shares of 1.</summary>
public sealed class TeamMatchSimulationCourse
{
    [ExcelKey("COURSE")] public uint courseId;

    /// <summary>The green can be reached from the tee.</summary>
    [ExcelKey("ONE_ON")] public bool OneOn;

    [ExcelKey("HOLEINONE_RATE")] public float HoleInOne_Rate;
    [ExcelKey("ONE_ON_RATE")] public float OneOn_Rate;

    /// <summary>Metres: where the green can be reached, the power that it takes; elsewhere no drive goes farther.</summary>
    [ExcelKey("TEESHOT_DISTANCE")] public uint TeeShot_Distance;

    /// <summary>How much likelier than usual long shots miss the fairway.</summary>
    [ExcelKey("FIELD_LEVEL_FACTOR")] public float Field_Level_Factor;

    /// <summary>How much likelier than usual putts drop.</summary>
    [ExcelKey("GREEN_LEVEL_FACTOR")] public float Green_Level_Factor;

    /// <summary>How much likelier than usual a drive finds a skill; 0 if there are none.</summary>
    [ExcelKey("FIELD_SKILL_GET_RATE")] public float Field_Skill_Get_Rate;
}
