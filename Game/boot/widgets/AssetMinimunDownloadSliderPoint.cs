namespace Plumefrolic;

/// <summary>Marks below the bar of a download how much of it is the least that it takes to play.</summary>
public sealed class AssetMinimunDownloadSliderPoint : Component
{
    public UIRect targetSliderBackground;

    public void SetAssetMinimunDownloadCount(ulong minimumBytes, ulong totalBytes) =>
        Rect.SetWidth(totalBytes == 0 ? 0f : targetSliderBackground.Size.X * minimumBytes / totalBytes);
}
