namespace Q4;

/// <summary>The films about leaders.</summary>
public sealed class CinematicMovieManager : Singleton<CinematicMovieManager>
{
    Dictionary<eCHAR_TYPE, CinematicMovieData> mDicCinematicMovie = [];

    public void Parse() => mDicCinematicMovie = BinaryParser.StartLoadData<CinematicMovieData>("CINEMATIC_PLAY_TABLE_data")
        .ToDictionary(static row => row.charType);

    /// <summary>The film before a new team enters the lobby; empty for none.</summary>
    public string GetPracticeMovieName(eCHAR_TYPE leader) => mDicCinematicMovie.GetValueOrDefault(leader)?.practiceMovie ?? "";

    /// <summary>The film before a leader's first match; empty for none.</summary>
    public string GetMatchMovieName(eCHAR_TYPE leader) => mDicCinematicMovie.GetValueOrDefault(leader)?.matchMovie ?? "";
}
