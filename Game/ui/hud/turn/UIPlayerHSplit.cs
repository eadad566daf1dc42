namespace Plumefrolic;

/// <summary>Cuts a picture of the golfer in play into the view.</summary>
public sealed class UIPlayerHSplit : UIGameBase
{
    public Image m_sCharImage;

    /// <summary>In a match the own side has its colour.</summary>
    public SceneObject m_OwnSide;

    eCHAR_TYPE m_eCharType = eCHAR_TYPE.NONE;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (!value || Golfer is not { } golfer) return;
            m_OwnSide.Active = golfer.m_bMyPlayer && Room.IsMatchRule;
            if (golfer.mCharType == m_eCharType) return;
            m_eCharType = golfer.mCharType;
            ShowCutIn(m_eCharType, m_sCharImage);
        }
    }

    public static void ShowCutIn(eCHAR_TYPE golfer, Image image) =>
        UIUtil.ChangeSprite(PathData.IMAGE_NEW_INGAME_PATH, $"IMG_CUTIN_{golfer}", image);
}
