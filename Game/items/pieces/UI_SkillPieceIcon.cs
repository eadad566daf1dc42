namespace Plumefrolic;

/// <summary>A kind of piece as a picture, and how many the player has.</summary>
public sealed class UI_SkillPieceIcon : Component
{
    public UIRankFrame m_Frame;
    public Image iconImage;
    public Q4Text count_Text;

    public void SetDataInfo(SkillPieceData piece)
    {
        m_Frame.Show((int)piece.Item.rank);
        UIUtil.ChangeSprite("Icons/", piece.skillPieceImg, iconImage);
        count_Text.text = $"x{CUtil.GetMoneyCommaString(piece.curCount)}";
    }
}
