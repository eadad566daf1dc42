namespace Plumefrolic;

/// <summary>Counts up the stamps that boxes have just earned towards the next reward.</summary>
public sealed class UI_StampsGained : Component
{
    /// <summary>Seconds until all of them are counted.</summary>
    const float CountDuration = 0.8f;

    public Q4Text m_Point;
    public Slider m_Gauge;
    public Image m_Present;

    /// <summary>Shown when the reward can be taken.</summary>
    public SceneObject m_Ready;

    CGachaPointReward? next;
    int gained, stamps;
    float counted;

    public void Show(eGACHA_POINT_TYPE kind, int more)
    {
        next = CGacha.Instance.GetGachaPointReward(kind);
        (gained, stamps, counted) = (more, CGacha.Instance.GetCard(kind).gachaPoint, 0f);
        Object.Active = true;
        m_Gauge.Object.Active = m_Present.Object.Active = next is not null;
        if (next is not null) UIUtil.ShowItemIcon(next.rewardType, next.rewardId, m_Present);
        m_Point.text = CTextData.GetTextFormat("BOX_STAMPS_GAINED", gained, stamps);
        Count();
    }

    protected override void OnFrame()
    {
        if (counted >= 1f) return;
        counted = Math.Min(counted + Clock.Delta / CountDuration, 1f);
        Count();
    }

    void Count()
    {
        if (next is null) return;
        m_Gauge.SetQuietly(Math.Min((stamps - gained * (1f - counted)) / next.m_gachaPoint, 1f));
        m_Ready.Active = counted >= 1f && stamps >= next.m_gachaPoint;
    }
}
