namespace Plumefrolic;

/// <summary>Shows a picture of the active golfer in a part of the screen.</summary>
public sealed class UIPlayerHSplit : UIGameBase
{
    public Image m_sCharImage;

    /// <summary>The colour of the player's own side in a match.</summary>
    public SceneObject m_OwnSide;

    /// <summary>The hole and the current score. Hidden in modes that don't count strokes.</summary>
    public SceneObject m_Standing;

    const float WidthWithScore = 360f, PictureWidth = 152f;

    eCHAR_TYPE m_eCharType = eCHAR_TYPE.NONE;

    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            base.IsActive = value;
            if (!value || Golfer is not { } golfer) return;
            m_Standing.Active = Room.CountsStrokes;
            Rect.OffsetMin = Rect.OffsetMin with { X = Rect.OffsetMax.X - (m_Standing.Active ? WidthWithScore : PictureWidth) };
            m_OwnSide.Active = golfer.m_bMyPlayer && Room.IsMatchRule;
            if (golfer.mCharType == m_eCharType) return;
            m_eCharType = golfer.mCharType;
            ShowCutIn(m_eCharType, m_sCharImage);
        }
    }

    public static void ShowCutIn(eCHAR_TYPE golfer, Image image) =>
        UIUtil.ChangeSprite(PathData.IMAGE_NEW_INGAME_PATH, $"IMG_CUTIN_{golfer}", image);
}
