namespace Plumefrolic;

/// <content>Rounds of other players to play against.</content>
public sealed partial class ReplayDataManager
{
    ReplayDownload? download;

    /// <summary>A screen that closes sets it to false: the caller hears that nothing came.</summary>
    public bool IsReplayDataDownloading
    {
        get => download is { IsRunning: true };
        set
        {
            if (!value) download?.Cancel();
        }
    }

    /// <summary>One is fetched at a time; a new wish takes the place of the old one.</summary>
    public void RequestDownloadReplayRoundData(ReplayAIDownloadInfo wanted, Action<ReplayDownloadResult> onCompleteCallback)
    {
        download?.Cancel();
        if (!wanted.IsComplete || CStageData.Instance.GetStage(wanted.StageId) is not { HoleCount: > 0 } stage)
        {
            onCompleteCallback(new ReplayDownloadResult(null));
            return;
        }
        download = new ReplayDownload(wanted, stage, onCompleteCallback);
        download.Start();
    }
}
