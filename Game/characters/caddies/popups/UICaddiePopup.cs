namespace Plumefrolic;

/// <summary>The base of popups for a caddie's actions.</summary>
public abstract class UICaddiePopup : UIPopupBase
{
    public Image m_Face;

    protected CCaddie Caddie { get; private set; }

    /// <summary>The current data; the list may have been replaced since the popup opened.</summary>
    protected CADDIE_INFO Info =>
        Golfers.GetCaddieInfo(Caddie.type) ?? new CADDIE_INFO { slotIndex = (byte)Caddie.type, level = 1, rank = 1 };

    protected string CaddieName => CTextData.GetText(Caddie.name);

    /// <param name="metadata">Contains the caddie as "caddieType".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Caddie = CCaddieData.Instance.GetCaddie(metadata.Get("caddieType", eCADDIE_TYPE.P01))!;
        UIUtil.ChangeSprite("Icons/", Caddie.cardimage, m_Face);
        SetUI();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetUI();
    }

    protected abstract void SetUI();
}
