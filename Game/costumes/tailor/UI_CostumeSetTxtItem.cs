namespace Plumefrolic;

/// <summary>One piece of a set that is for sale.</summary>
public sealed class UI_CostumeSetTxtItem : Component
{
    public Image m_Icon;
    public Q4Text m_ItemNameTxt;
    public SceneObject[] m_Stars;
    public SceneObject m_Have;

    public void SetUI(ItemData piece, bool isOwned)
    {
        UIUtil.ShowPicture(piece.path, m_Icon);
        m_ItemNameTxt.TextKey = piece.name;
        UIUtil.ShowFirst(m_Stars, (int)piece.rank);
        m_Have.Active = isOwned;
    }
}
