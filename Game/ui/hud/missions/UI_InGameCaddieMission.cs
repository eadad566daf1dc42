namespace Plumefrolic;

/// <summary>What the caddie wishes for on this hole, what it brings, and how far the golfer has come.</summary>
public sealed class UI_InGameCaddieMission : UIGameBase
{
    const float CIRCLE_TIME = 0.5f;

    public Q4Text m_TitleText;
    public Q4Text m_MissionText;
    public Q4Text m_RewardText;
    public Q4Text m_CountText;
    public Image m_CircleGaugeImage;
    public SceneObject m_ClearStarObject;

    int m_nCurCount;
    float m_fCircleEnd;

    static CaddieMissionManager Wishes => CaddieMissionManager.Instance;

    /// <summary>Without a caddie nobody wishes for anything, and the opponent's has other wishes.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            bool shows = value && Wishes.IsCaddieMissionActive() && Golfer is { m_bMyPlayer: true, m_CPet: not null };
            if (shows && !base.IsActive) Fill(Wishes.m_sCaddieMission!);
            base.IsActive = shows;
        }
    }

    void Fill(CaddieMission mission)
    {
        m_TitleText.TextKey = mission.title;
        m_MissionText.text = CTextData.GetTextFormat(mission.text, mission.count, mission.mission_extra);
        m_RewardText.text = Wishes.m_sCaddieMissionRule is { } rule ? CTextData.GetTextFormat(rule.reward_text, rule.multiple_value) : "";
        ShowCount(mission.count);
        m_CircleGaugeImage.FillAmount = m_fCircleEnd;
    }

    void ShowCount(int total)
    {
        m_nCurCount = Wishes.m_nCaddieMissionCount;
        bool clear = m_nCurCount >= total;
        m_CountText.text = clear ? "" : $"{m_nCurCount}/{total}";
        m_ClearStarObject.Active = clear;
        m_fCircleEnd = total > 0 ? (float)m_nCurCount / total : 1f;
    }

    /// <summary>A shot counts as soon as it is struck, but nobody shall know its end before the ball rests.</summary>
    protected override void OnFrame()
    {
        bool isSeen = Golfer?.PlayerState != PLAYERSTATE.PS_SHOT;
        if (isSeen && m_nCurCount != Wishes.m_nCaddieMissionCount && Wishes.m_sCaddieMission is { } mission)
        {
            ShowCount(mission.count);
            if (Wishes.IsCaddieMissionClear()) SoundManager.Instance?.PlayGameSE("SE_Play_CaddieMission_02", 1f);
        }
        if (m_CircleGaugeImage.FillAmount < m_fCircleEnd)
            m_CircleGaugeImage.FillAmount = Math.Min(m_CircleGaugeImage.FillAmount + Clock.Delta / CIRCLE_TIME, m_fCircleEnd);
    }
}
