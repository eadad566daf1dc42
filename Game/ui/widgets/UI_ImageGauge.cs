namespace Plumefrolic;

/// <summary>A gauge with its own picture for each level.</summary>
public sealed class UI_ImageGauge : Component
{
    public Transform gaugeBackgroundImagesParent;
    public Transform gaugeFillImagesPrent;

    List<Image> mGaugeBackgroundImages = [];
    List<Image> mGaugeFillImages = [];

    protected override void OnCreated()
    {
        mGaugeBackgroundImages = gaugeBackgroundImagesParent.Object.GetAllInChildren<Image>();
        mGaugeFillImages = gaugeFillImagesPrent.Object.GetAllInChildren<Image>();
    }

    public void HideAll()
    {
        ShowOnly(mGaugeBackgroundImages, 0);
        ShowOnly(mGaugeFillImages, 0);
    }

    /// <summary>Levels are counted from 1. Nothing is shown for a level without a picture.</summary>
    public void SetLevel(int level, int background)
    {
        ShowOnly(mGaugeBackgroundImages, background);
        ShowOnly(mGaugeFillImages, level);
    }

    static void ShowOnly(List<Image> images, int number)
    {
        for (int i = 0; i < images.Count; i++) images[i].Object.Active = i == number - 1;
    }
}
