namespace Plumefrolic;

/// <summary>Knows which film opens the game these days, and whether this player has seen it.</summary>
public sealed class VideoPlayChecker : Singleton<VideoPlayChecker>
{
    List<VideoPlayData> videoPlayList = [];

    protected override void OnInstance() => videoPlayList = BinaryParser.StartLoadData<VideoPlayData>("CINEMATIC_MOVIE_TABLE_data");

    /// <summary>The first in the table wins.</summary>
    VideoPlayData? Current => videoPlayList.Find(static film => film.IsShownAt(ServerClock.GetCurrentTime()));

    /// <summary>Empty if there is none.</summary>
    public string GetCurrentPlayOpeningFile() => Current?.m_fileName ?? "";

    public bool IsNew => Current is { } film && Settings.Current.GetString(CConst.PLAYED_OPENING) != $"{film.m_id}";

    /// <summary>Also called when the player quits during the film.</summary>
    public void SetPlayed() => Settings.Current.Set(CConst.PLAYED_OPENING, $"{Current?.m_id}");
}
