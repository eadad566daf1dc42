/*
 * Writes a trophy's table texts and progress into whichever elements its layout has, skipping
 * absent ones.
 */
namespace Plumefrolic;

/// <summary>One of the layouts of a trophy in the list. Each contains only some of these elements.</summary>
public sealed class UIPrideInspector : Component
{
    [Optional] public Q4Text? titleText;
    public Q4Text descText;
    [Optional] public Q4Text? curProgressText;
    [Optional] public Q4Text? maxProgressText;
    [Optional] public Slider? progressSlider;
    public Image iconImg;
    [Optional] public Image? ownerImg;

    public void SetPride(PrideModel pride)
    {
        // An id without a table row leaves the elements as they were.
        if (Prides.GetPrideInfoTable(pride.id) is not { } info) return;
        titleText?.TextKey = info.titleKey;
        descText.TextKey = info.descKey;
        UIUtil.ChangeSprite(PathData.IMAGE_CHAR_PATH, info.iconName, iconImg);
        curProgressText?.text = info.FormatProgress(pride.currentProgress);
        maxProgressText?.text = $"/{info.FormatProgress(info.maxProgress)}";
        // The cast comes before the division, since 3 / 4 in integers would give 0 instead of
        // 0.75.
        progressSlider?.SetQuietly((float)pride.currentProgress / info.maxProgress);
        if (ownerImg is null) return;
        // An ownerless trophy hides the image, so no icon is requested for NONE.
        ownerImg.Object.Active = pride.owner != eCHAR_TYPE.NONE;
        if (ownerImg.Object.Active) UIUtil.ShowGolferIcon(pride.owner, ownerImg);
    }
}
