namespace Q4;

/// <summary>The difficulty of a hole in the simulation. Rates are from 0 to 1.</summary>
public sealed class TeamMatchSimulationCourse
{
    [ExcelKey("COURSE")] public uint courseId;

    /// <summary>Whether the green can be reached from the tee.</summary>
    [ExcelKey("ONE_ON")] public bool OneOn;

    [ExcelKey("HOLEINONE_RATE")] public float HoleInOne_Rate;
    [ExcelKey("ONE_ON_RATE")] public float OneOn_Rate;

    /// <summary>In metres. If the green can be reached, the power needed for it; otherwise the longest possible drive.</summary>
    [ExcelKey("TEESHOT_DISTANCE")] public uint TeeShot_Distance;

    /// <summary>Added to the chance that long shots miss the fairway.</summary>
    [ExcelKey("FIELD_LEVEL_FACTOR")] public float Field_Level_Factor;

    /// <summary>Added to the chance of holing putts.</summary>
    [ExcelKey("GREEN_LEVEL_FACTOR")] public float Green_Level_Factor;

    /// <summary>Added to the chance that a drive finds a skill; 0 if there are none.</summary>
    [ExcelKey("FIELD_SKILL_GET_RATE")] public float Field_Skill_Get_Rate;
}
