namespace Plumefrolic;

/// <summary>One treat that still helps the golfers.</summary>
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

    /// <summary>Tells what all treats come to; one that doesn't help stats speaks for itself.</summary>
    public void OnClickBuff()
    {
        if (buff.HelpsStats) Windows.ShowPopupStatUpgaradeResult();
        else Windows.ShowInstancePopup(buff.desc);
    }
}
