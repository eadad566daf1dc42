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

    CGachaPointReward? nextReward;
    int gainedStamps, totalStamps;
    float countProgress;

    public void Show(eGACHA_POINT_TYPE kind, int newStamps)
    {
        nextReward = Gacha.GetGachaPointReward(kind);
        (gainedStamps, totalStamps, countProgress) = (newStamps, Gacha.GetCard(kind).gachaPoint, 0f);
        Object.Active = true;
        m_Gauge.Object.Active = m_Present.Object.Active = nextReward is not null;
        if (nextReward is not null) UIUtil.ShowItemIcon(nextReward.rewardType, nextReward.rewardId, m_Present);
        m_Point.text = CTextData.GetTextFormat("BOX_STAMPS_GAINED", gainedStamps, totalStamps);
        ShowCount();
    }

    protected override void OnFrame()
    {
        if (countProgress >= 1f) return;
        countProgress = Math.Min(countProgress + Clock.Delta / CountDuration, 1f);
        ShowCount();
    }

    void ShowCount()
    {
        if (nextReward is null) return;
        m_Gauge.SetQuietly(Math.Min((totalStamps - gainedStamps * (1f - countProgress)) / nextReward.m_gachaPoint, 1f));
        m_Ready.Active = countProgress >= 1f && totalStamps >= nextReward.m_gachaPoint;
    }
}
