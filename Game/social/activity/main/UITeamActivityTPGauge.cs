namespace Plumefrolic;

/// <summary>
/// The points of the campus, and the boxes that they have filled. Some screens show the gauge only while points are added. New points wait
/// until no window covers it.
/// </summary>
public sealed class UITeamActivityTPGauge : Component, IRefreshable
{
    const float GainDuration = 1f / 3f, FadeDuration = 1f / 3f;

    /// <summary>Seconds for which new points stay visible before the gauge disappears.</summary>
    const float HoldDuration = 1f;

    public Slider m_teamActivityPointSlider;
    public Q4Text m_pointText;
    public SceneObject m_countObjectRoot;
    public Q4Text m_countText;

    /// <summary>Lets the box hop while it can be opened.</summary>
    public ClipPlayer m_boxAnimation;

    public bool m_isFixedObject = true;

    UIGroup group;
    float shownPoints, pointsPerSecond, holdTime;
    int targetPoints;

    /// <summary>Whether clicks are blocked while points are counted.</summary>
    bool blocksTouches;

    protected override void OnCreated()
    {
        group = Object.GetOrAdd<UIGroup>();
        TeamActivityPoint pointData = Campus.GetTeamActivityPointData();
        Object.GetOrAdd<UIMiniTooltipLauncher>().tooltipUpdateText = () =>
            CUtil.GetItemToolTipText(pointData.m_tpName, pointData.m_tpDescription);
    }

    protected override void OnEnabled()
    {
        Campus.OnAddedTeamActivityPoint += OnAddedTeamActivityPoint;
        shownPoints = targetPoints = Campus.CurrentTeamActivityPoint;
        holdTime = HoldDuration;
        SetAlpha(m_isFixedObject ? 1f : 0f);
        RefreshBoxUI();
    }

    protected override void OnDisabled()
    {
        Campus.OnAddedTeamActivityPoint -= OnAddedTeamActivityPoint;
        BlockTouches(false);
    }

    void BlockTouches(bool shouldBlock)
    {
        if (shouldBlock == blocksTouches) return;
        blocksTouches = shouldBlock;
        if (shouldBlock) UIManager.Instance?.AddInputBlock(nameof(UITeamActivityTPGauge));
        else UIManager.Instance?.RemoveInputBlock(nameof(UITeamActivityTPGauge));
    }

    void OnAddedTeamActivityPoint(int previousPoints, int addedPoints)
    {
        targetPoints = previousPoints + addedPoints;
        (shownPoints, holdTime) = (Math.Min(previousPoints, targetPoints), 0f);
        pointsPerSecond = addedPoints / GainDuration;
        RefreshBoxUI();
    }

    /// <summary>Updates the gauge after a box was opened. New points are counted separately.</summary>
    public void Refresh()
    {
        if (Campus.CurrentTeamActivityPoint >= targetPoints) return;
        shownPoints = targetPoints = Campus.CurrentTeamActivityPoint;
        holdTime = 0f;
        RefreshBoxUI();
    }

    protected override void OnFrame()
    {
        bool isCovered = UIWindowManager.Instance?.ExistPopup == true;
        BlockTouches(shownPoints < targetPoints && !isCovered);
        if (isCovered) return;
        float alphaStep = Clock.RealDelta / FadeDuration;
        if (holdTime >= HoldDuration)
        {
            if (!m_isFixedObject && group.Alpha > 0f) SetAlpha(group.Alpha - alphaStep);
        }
        else if (group.Alpha < 1f)
        {
            SetAlpha(group.Alpha + alphaStep);
        }
        else if (shownPoints < targetPoints)
        {
            shownPoints = Math.Min(shownPoints + Math.Max(pointsPerSecond, 1f) * Clock.RealDelta, targetPoints);
            ShowPoints();
        }
        else
        {
            holdTime += Clock.RealDelta;
        }
    }

    void SetAlpha(float alpha)
    {
        group.Alpha = alpha;
        group.CatchesTouches = alpha >= 1f;
    }

    void ShowPoints()
    {
        int maxPoints = Campus.GetTeamActivityPointData().m_chargeMax;
        m_teamActivityPointSlider.SetQuietly(maxPoints > 0 ? Math.Min(shownPoints / maxPoints, 1f) : 1f);
        m_pointText.text = maxPoints > 0 ? $"{(int)shownPoints}/{maxPoints}" : $"{(int)shownPoints}";
    }

    void RefreshBoxUI()
    {
        ShowPoints();
        int boxCount = Campus.GetTeamActivityPointRewardCount();
        m_countObjectRoot.Active = boxCount > 0;
        m_countText.text = $"{boxCount}";
        if (boxCount > 0) m_boxAnimation.Play("HOP");
        else m_boxAnimation.Stop();
    }

    /// <summary>Opens the list of boxes, unless points are still being counted.</summary>
    public void OnClickBox()
    {
        if (shownPoints >= targetPoints) UIWindowManager.Instance?.ShowPopupCampusReward();
    }
}
