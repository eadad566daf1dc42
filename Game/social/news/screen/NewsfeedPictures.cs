namespace Plumefrolic;

static class NewsfeedPictures
{
    /// <param name="look">The character and the expression, such as D01_GRIN.</param>
    public static void ShowSpeaker(string look, Image image) =>
        UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{look.Split('_')[0]}/", look, image);

    /// <summary>Shows the caddie who reports a piece of news.</summary>
    /// <param name="name">The key of the caddie's name, which identifies the caddie.</param>
    public static void ShowReporter(string name, Image image) =>
        UIUtil.ShowPictureLater($"caddie-{name.Split('_').ElementAtOrDefault(1)}", image);
}
