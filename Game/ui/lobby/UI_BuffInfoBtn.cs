namespace Plumefrolic;

/// <summary>One treat that still helps the golfers.</summary>
public sealed class UI_BuffInfoBtn : Component
{
    public Q4Text m_buffTxtObj;
    public Q4Text m_buffTimeTxtObj;
    public Image m_buffImgObj;

    public void Show(PICBuffData buff)
    {
        m_buffTxtObj.TextKey = buff.name;
        m_buffTimeTxtObj.text = PCIBuffManager.Instance.LastTime(buff.m_itemID);
        UIUtil.ChangeSprite("Icons/", buff.img_icon, m_buffImgObj);
    }

    public void OnClickBuff() => UIWindowManager.Instance?.ShowPopupStatUpgaradeResult();
}
