namespace Q4;

/// <summary>The film of a leader.</summary>
public sealed class CinematicMovieData
{
    [ExcelKey("LEADER_CHARACATER")] public eCHAR_TYPE charType;

    /// <summary>A film's template.</summary>
    [ExcelKey("CINEMATIC_2")] public string matchMovie = "";
}
