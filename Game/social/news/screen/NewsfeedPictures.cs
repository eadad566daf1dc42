namespace Plumefrolic;

static class NewsfeedPictures
{
    /// <param name="picture">The character and the expression, such as D01_GRIN.</param>
    public static void ShowSpeaker(string picture, Image image) =>
        UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{picture.Split('_')[0]}/", picture, image);

    /// <summary>Shows the caddie who reports a piece of news.</summary>
    /// <param name="nameKey">The key of the caddie's name, which identifies the caddie.</param>
    public static void ShowReporter(string nameKey, Image image) =>
        UIUtil.ShowPictureLater($"caddie-{nameKey.Split('_').ElementAtOrDefault(1)}", image);
}
