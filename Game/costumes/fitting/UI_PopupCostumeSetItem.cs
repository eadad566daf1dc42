namespace Plumefrolic;

/// <summary>One of these bonuses: the number of pieces of a rank, and their effect.</summary>
public sealed class UI_PopupCostumeSetItem : Component
{
    public Image itemImage;
    public Q4Text m_Pieces;
    public Q4Text upgrade_info_text;
    public SceneObject active_set_obj;

    public void SetUI(CostumeGradeSet level, bool active)
    {
        UIUtil.ShowPicture(level.img_icon, itemImage);
        m_Pieces.text = CTextData.GetTextFormat("COSTUME_PIECES_OF", level.count, CTextData.GetText($"RANK_{level.rank}"));
        upgrade_info_text.text = level.GetGainStr();
        active_set_obj.Active = active;
    }
}
