namespace Plumefrolic;

/// <summary>A bonus for wearing several pieces of a high rank: their number, and the effect.</summary>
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
