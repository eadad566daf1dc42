namespace Q4;

/// <summary>The films about a leader.</summary>
public sealed class CinematicMovieData
{
    [ExcelKey("LEADER_CHARACATER")] public eCHAR_TYPE charType;

    // Templates of films
    [ExcelKey("CINEMATIC_1")] public string practiceMovie = "";
    [ExcelKey("CINEMATIC_2")] public string matchMovie = "";
}
