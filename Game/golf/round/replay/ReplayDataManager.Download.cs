namespace Plumefrolic;

/// <content>Rounds of other players to play against.</content>
public sealed partial class ReplayDataManager
{
    ReplayDownload? download;

    /// <summary>Setting it to false, as a menu does when it closes, cancels the download and reports that to the caller.</summary>
    public bool IsReplayDataDownloading
    {
        get => download is { IsRunning: true };
        set
        {
            if (!value) download?.Cancel();
        }
    }

    /// <summary>Only one round is downloaded at a time; a new request cancels the previous one.</summary>
    public void RequestDownloadReplayRoundData(ReplayAIDownloadInfo requirements, Action<ReplayDownloadResult> onCompleteCallback)
    {
        download?.Cancel();
        if (!requirements.IsComplete || CStageData.Instance.GetStage(requirements.StageId) is not { HoleCount: > 0 } stage)
        {
            onCompleteCallback(new ReplayDownloadResult(null));
            return;
        }
        download = new ReplayDownload(requirements, stage, onCompleteCallback);
        download.Start();
    }
}
