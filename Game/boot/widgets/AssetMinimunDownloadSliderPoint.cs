namespace Plumefrolic;

/// <summary>Marks below a download's progress bar how much is necessary to play.</summary>
public sealed class AssetMinimunDownloadSliderPoint : Component
{
    public UIRect targetSliderBackground;

    public void SetAssetMinimunDownloadCount(ulong minimumBytes, ulong totalBytes) =>
        Rect.SetWidth(totalBytes == 0 ? 0f : targetSliderBackground.Size.X * minimumBytes / totalBytes);
}
