namespace Plumefrolic;

static class NewsfeedPictures
{
    /// <summary>Shows somebody who talks.</summary>
    /// <param name="look">Who it is and how he looks, as D01_GRIN.</param>
    public static void ShowSpeaker(string look, Image image) => UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{look.Split('_')[0]}/", look, image);
}
