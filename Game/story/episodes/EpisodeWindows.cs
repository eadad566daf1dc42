namespace Plumefrolic;

static class EpisodeWindows
{
    /// <param name="onFinishedCallback">Called when the episode is over, however it ends.</param>
    /// <returns>Null if there is no such episode.</returns>
    public static UI_MainEpisodePopup? ShowMainEpisodePopup(this UIWindowManager windows, string episodeName, Action? onFinishedCallback) =>
        windows.ShowPopup(PathData.EPISODE_2D_PATH, episodeName, new Metadata { { "onFinishedCallback", onFinishedCallback } },
            UIWindowBase.EnumUIWindowType.episodePopup) as UI_MainEpisodePopup;
}
