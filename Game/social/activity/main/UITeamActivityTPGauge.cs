namespace Plumefrolic;

/// <summary>
/// The points of the campus, and the boxes that they have filled. Some screens show the gauge only while points are added. New points wait
/// until no window covers it.
/// </summary>
public sealed class UITeamActivityTPGauge : Component, IRefreshable
{
    const float GainDuration = 1f / 3f, FadeDuration = 1f / 3f;

    /// <summary>Seconds for which new points stay visible before the gauge disappears.</summary>
    const float HoldSeconds = 1f;

    public Slider m_teamActivityPointSlider;
    public Q4Text m_pointText;
    public SceneObject m_countObjectRoot;
    public Q4Text m_countText;

    /// <summary>Lets the box hop while it can be opened.</summary>
    public ClipPlayer m_boxAnimation;

    public bool m_isFixedObject = true;

    UIGroup group;
    float shown, speed, held;
    int dest;

    /// <summary>Whether clicks are blocked while points are counted.</summary>
    bool blocksTouches;

    protected override void OnCreated()
    {
        group = Object.GetOrAdd<UIGroup>();
        TeamActivityPoint rule = Campus.GetTeamActivityPointData();
        Object.GetOrAdd<UIMiniTooltipLauncher>().tooltipUpdateText = () => CUtil.GetItemToolTipText(rule.m_tpName, rule.m_tpDescription);
    }

    protected override void OnEnabled()
    {
        Campus.OnAddedTeamActivityPoint += OnAddedTeamActivityPoint;
        shown = dest = Campus.CurrentTeamActivityPoint;
        held = HoldSeconds;
        Fade(m_isFixedObject ? 1f : 0f);
        RefreshBoxUI();
    }

    protected override void OnDisabled()
    {
        Campus.OnAddedTeamActivityPoint -= OnAddedTeamActivityPoint;
        BlockTouches(false);
    }

    void BlockTouches(bool holds)
    {
        if (holds == blocksTouches) return;
        blocksTouches = holds;
        if (holds) UIManager.Instance?.AddInputBlock(nameof(UITeamActivityTPGauge));
        else UIManager.Instance?.RemoveInputBlock(nameof(UITeamActivityTPGauge));
    }

    void OnAddedTeamActivityPoint(int before, int added)
    {
        dest = before + added;
        (shown, held) = (Math.Min(before, dest), 0f);
        speed = added / GainDuration;
        RefreshBoxUI();
    }

    /// <summary>Updates the gauge after a box was opened. New points are counted separately.</summary>
    public void Refresh()
    {
        if (Campus.CurrentTeamActivityPoint >= dest) return;
        shown = dest = Campus.CurrentTeamActivityPoint;
        held = 0f;
        RefreshBoxUI();
    }

    protected override void OnFrame()
    {
        bool isCovered = UIWindowManager.Instance?.ExistPopup == true;
        BlockTouches(shown < dest && !isCovered);
        if (isCovered) return;
        float step = Clock.RealDelta / FadeDuration;
        if (held >= HoldSeconds)
        {
            if (!m_isFixedObject && group.Alpha > 0f) Fade(group.Alpha - step);
        }
        else if (group.Alpha < 1f)
        {
            Fade(group.Alpha + step);
        }
        else if (shown < dest)
        {
            shown = Math.Min(shown + Math.Max(speed, 1f) * Clock.RealDelta, dest);
            ShowPoints();
        }
        else
        {
            held += Clock.RealDelta;
        }
    }

    void Fade(float alpha)
    {
        group.Alpha = alpha;
        group.CatchesTouches = alpha >= 1f;
    }

    void ShowPoints()
    {
        int max = Campus.GetTeamActivityPointData().m_chargeMax;
        m_teamActivityPointSlider.SetQuietly(max > 0 ? Math.Min(shown / max, 1f) : 1f);
        m_pointText.text = max > 0 ? $"{(int)shown}/{max}" : $"{(int)shown}";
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

    /// <summary>Opens the list of boxes, unless points are still being counted.</summary>
    public void OnClickBox()
    {
        if (shown >= dest) UIWindowManager.Instance?.ShowPopupCampusReward();
    }
}
