namespace Plumefrolic;

/// <summary>Cuts a picture of the golfer in play into the view.</summary>
public sealed class UIPlayerHSplit : UIGameBase
{
    public Image m_sCharImage;

    eCHAR_TYPE m_eCharType = eCHAR_TYPE.NONE;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (!value || Golfer is not { } golfer || golfer.mCharType == m_eCharType) return;
            m_eCharType = golfer.mCharType;
            ShowCutIn(m_eCharType, m_sCharImage);
        }
    }

    public static void ShowCutIn(eCHAR_TYPE golfer, Image image) =>
        UIUtil.ChangeSprite(PathData.IMAGE_NEW_INGAME_PATH, $"IMG_CUTIN_{golfer}", image);
}
