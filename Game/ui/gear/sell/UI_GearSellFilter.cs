namespace Plumefrolic;

/// <summary>Selects all items of certain ranks and kinds.</summary>
public sealed class UI_GearSellFilter : Component
{
    public Toggle[] m_RankToggle;
    public Toggle[] m_GearToggle;

    public Action<GearSellFilter>? Applied { get; set; }

    public void Init()
    {
        GearSellFilter filter = GearSellFilter.Load();
        for (int i = 0; i < m_RankToggle.Length; i++) m_RankToggle[i].SetQuietly(filter.isRank[i]);
        for (int i = 0; i < m_GearToggle.Length; i++) m_GearToggle[i].SetQuietly(filter.isType[i]);
    }

    public void OnClickFiter()
    {
        var filter = new GearSellFilter([.. m_RankToggle.Select(static toggle => toggle.IsOn)],
            [.. m_GearToggle.Select(static toggle => toggle.IsOn)]);
        filter.Save();
        Object.Active = false;
        Applied?.Invoke(filter);
    }
}
