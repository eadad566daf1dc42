namespace Plumefrolic;

/// <summary>A single piece in the gear book, in the frame of its rank. A touch opens its details.</summary>
public sealed class UI_GearBookETCItem : Component
{
    public UIRankFrame m_bg;
    public Image m_gearImage;
    public UIMiniTooltipLauncher m_tooltip;

    public void Init(ItemData data)
    {
        m_bg.Show((int)data.rank);
        UIUtil.ShowPictureLater(data.path, m_gearImage);
        CUtil.SetMiniTooltipLauncher(m_tooltip, eITEM_TYPE.GEAR, data.table_idx);
    }
}
