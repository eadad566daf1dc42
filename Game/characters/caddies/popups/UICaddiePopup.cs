namespace Plumefrolic;

/// <summary>Something to do for a caddie, above its page.</summary>
public abstract class UICaddiePopup : UIPopupBase
{
    public Image m_Face;

    protected CCaddie Caddie { get; private set; }

    protected CADDIE_INFO Info { get; private set; }

    protected string CaddieName => CTextData.GetText(Caddie.name);

    /// <param name="metadata">Tells the caddie by "caddieType".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Caddie = CCaddieData.Instance.GetCaddie(metadata.Get("caddieType", eCADDIE_TYPE.P01))!;
        Info = Golfers.GetCaddieInfo(Caddie.type) ?? new CADDIE_INFO { slotIndex = (byte)Caddie.type, level = 1, rank = 1 };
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
