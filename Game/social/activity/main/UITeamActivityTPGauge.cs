namespace Plumefrolic;

/// <summary>The points of the campus, and the boxes that they have filled.</summary>
public sealed class UITeamActivityTPGauge : Component
{
    const float SecondsOfAGain = 0.8f;

    public Slider m_teamActivityPointSlider;
    public Q4Text m_pointText;
    public SceneObject m_countObjectRoot;
    public Q4Text m_countText;

    /// <summary>The box hops while it can be opened.</summary>
    public ClipPlayer m_boxAnimation;

    float shown, speed;

    static TeamActivityManager Campus => TeamActivityManager.Instance;

    protected override void OnEnabled()
    {
        Campus.OnAddedTeamActivityPoint += OnAddedTeamActivityPoint;
        shown = Campus.CurrentTeamActivityPoint;
        RefreshBoxUI();
    }

    protected override void OnDisabled() => Campus.OnAddedTeamActivityPoint -= OnAddedTeamActivityPoint;

    void OnAddedTeamActivityPoint(int before, int added, bool animate)
    {
        shown = animate ? before : before + added;
        speed = added / SecondsOfAGain;
        RefreshBoxUI();
    }

    protected override void OnFrame()
    {
        if (shown >= Campus.CurrentTeamActivityPoint) return;
        shown = Math.Min(shown + Math.Max(speed, 1f) * Clock.RealDelta, Campus.CurrentTeamActivityPoint);
        ShowPoints();
    }

    void ShowPoints()
    {
        int most = Campus.GetTeamActivityPointData().m_chargeMax;
        m_teamActivityPointSlider.SetQuietly(most > 0 ? Math.Min(shown / most, 1f) : 1f);
        m_pointText.text = most > 0 ? $"{(int)shown}/{most}" : $"{(int)shown}";
    }

    void RefreshBoxUI()
    {
        ShowPoints();
        int boxes = Campus.GetTeamActivityPointRewardCount();
        m_countObjectRoot.Active = boxes > 0;
        m_countText.text = $"{boxes}";
        if (boxes > 0) m_boxAnimation.Play("HOP");
        else m_boxAnimation.Stop();
    }

    public void OnClickBox() => UIWindowManager.Instance?.ShowPopupCampusReward();
}
