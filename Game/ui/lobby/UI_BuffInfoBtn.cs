namespace Plumefrolic;

/// <summary>A bonus that is currently active for the golfers.</summary>
public sealed class UI_BuffInfoBtn : Component
{
    public Q4Text m_buffTxtObj;
    public Q4Text m_buffTimeTxtObj;
    public Image m_buffImgObj;

    PICBuffData buff;

    public void Show(PICBuffData active)
    {
        buff = active;
        m_buffTxtObj.TextKey = buff.name;
        m_buffTimeTxtObj.text = PCIBuffManager.Instance.LastTime(buff.m_itemID);
        UIUtil.ChangeSprite("Icons/", buff.img_icon, m_buffImgObj);
    }

    /// <summary>Shows the sum of all bonuses on stats, or the description of another kind of bonus.</summary>
    public void OnClickBuff()
    {
        if (buff.AffectsStats) Windows.ShowPopupStatUpgaradeResult();
        else Windows.ShowInstancePopup(buff.desc);
    }
}
