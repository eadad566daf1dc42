namespace Plumefrolic;

static class NewsfeedPictures
{
    /// <summary>Shows somebody who talks.</summary>
    /// <param name="look">Who it is and how he looks, as D01_GRIN.</param>
    public static void ShowSpeaker(string look, Image image) =>
        UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{look.Split('_')[0]}/", look, image);

    /// <summary>Caddies write the paper.</summary>
    /// <param name="name">The key of a caddie's name, which says which one it is.</param>
    public static void ShowReporter(string name, Image image) =>
        UIUtil.ShowPictureLater($"caddie-{name.Split('_').ElementAtOrDefault(1)}", image);
}
