namespace Plumefrolic;

/// <summary>Something to do for a caddie, above its page.</summary>
public abstract class UICaddiePopup : UIPopupBase
{
    public Image m_Face;

    protected CCaddie Caddie { get; private set; }

    /// <summary>As it is known now: a new list may have taken the place of the old one.</summary>
    protected CADDIE_INFO Info =>
        Golfers.GetCaddieInfo(Caddie.type) ?? new CADDIE_INFO { slotIndex = (byte)Caddie.type, level = 1, rank = 1 };

    protected string CaddieName => CTextData.GetText(Caddie.name);

    /// <param name="metadata">Tells the caddie by "caddieType".</param>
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
