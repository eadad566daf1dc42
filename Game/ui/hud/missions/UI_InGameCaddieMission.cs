namespace Plumefrolic;

/// <summary>
/// The caddie's wish on this hole, its reward, and the progress. The card opens when the caddie has told its wish. A touch folds it to a
/// small icon with a ring.
/// </summary>
public sealed class UI_InGameCaddieMission : UIGameBase, IRefreshable
{
    const float CIRCLE_TIME = 0.5f;
    const float FoldDuration = 0.2f;
    const float OpenWidth = 300f;
    const float FoldedWidth = 82f;

    public UIRect m_Card;
    public SceneObject m_Details;
    public SceneObject m_OpenIconObject;
    public SceneObject m_CloseIconObject;
    public Image m_FaceIconImage;

    public Q4Text m_TitleText;
    public Q4Text m_MissionText;
    public Q4Text m_RewardText;
    public Q4Text m_CountText;
    public Image m_CircleGaugeImage;
    public SceneObject m_ClearStarObject;
    public SceneObject m_MissionClearTextObject;

    int m_nCurCount;
    float m_fCircleEnd;
    bool isFolded;

    static CaddieMissionManager CaddieMissions => CaddieMissionManager.Instance;

    /// <summary>Only shown for the player's own golfer.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            bool isVisible = value && CaddieMissions.IsCaddieMissionActive() && Golfer is { m_bMyPlayer: true };
            if (isVisible && !base.IsActive) Fill(CaddieMissions.m_sCaddieMission!);
            base.IsActive = isVisible;
        }
    }

    protected override void OnCreated() => FoldAtOnce();

    /// <summary>Each hole has a new wish.</summary>
    public override void OnInitHole(byte holeIndex) => FoldAtOnce();

    void FoldAtOnce()
    {
        Fold(true);
        ResizeCard(FoldDuration);
    }

    void Fold(bool folded)
    {
        isFolded = folded;
        m_OpenIconObject.Active = folded;
        ResizeCard(0f);
    }

    /// <summary>The details are only shown while the card is wide enough for them.</summary>
    void ResizeCard(float seconds)
    {
        float step = (OpenWidth - FoldedWidth) / FoldDuration * seconds;
        float width = Math.Clamp(m_Card.SizeDelta.X + (isFolded ? -step : step), FoldedWidth, OpenWidth);
        if (width != m_Card.SizeDelta.X) m_Card.SizeDelta = m_Card.SizeDelta with { X = width };
        m_Details.Active = !isFolded && width == OpenWidth;
    }

    /// <summary>Called when the caddie has told its wish.</summary>
    public void Open() => Fold(false);

    public void ToggleButtonAction()
    {
        SoundManager.Instance?.PlayGameSE(isFolded ? "SE_UI_side_menu01" : "SE_UI_side_menu02", 1f);
        Fold(!isFolded);
    }

    void Fill(CaddieMission mission)
    {
        ShowFace(Golfer!, m_FaceIconImage);
        ShowMission(mission);
        ShowCount(mission.count);
        m_CircleGaugeImage.FillAmount = m_fCircleEnd;
    }

    /// <summary>Shows the golfer's caddie, or the golfer if there is none.</summary>
    public static void ShowFace(CPlayer golfer, Image image)
    {
        if (golfer.m_CPet is { } caddie && !caddie.IsDummy() && CCaddieData.Instance.GetCaddie(caddie.m_ePetType) is { } info)
            UIUtil.ChangeSprite("Icons/", info.cardimage, image);
        else UIUtil.ShowGolferIcon(golfer.mCharType, image);
    }

    void ShowMission(CaddieMission mission)
    {
        m_TitleText.TextKey = mission.title;
        m_MissionText.text = CTextData.GetTextFormat(mission.text, mission.count,
            mission.mission == eCADDIE_MISSION.APPROACH ? MathF.Round(DistanceUnits.GetDistance(mission.mission_extra), 1)
            : mission.mission_extra);
        m_RewardText.text = CaddieMissions.m_sCaddieMissionRule is { } rule ? CTextData.GetTextFormat(rule.reward_text, rule.multiple_value)
            : "";
    }

    void IRefreshable.Refresh()
    {
        if (CaddieMissions.m_sCaddieMission is { } mission) ShowMission(mission);
    }

    void ShowCount(int total)
    {
        m_nCurCount = CaddieMissions.m_nCaddieMissionCount;
        bool isClear = m_nCurCount >= total;
        m_CountText.text = isClear ? "" : $"{m_nCurCount}/{total}";
        m_ClearStarObject.Active = m_MissionClearTextObject.Active = isClear;
        m_fCircleEnd = total > 0 ? (float)m_nCurCount / total : 1f;
    }

    /// <summary>A shot counts when it is struck, but the progress isn't shown until the ball has stopped.</summary>
    protected override void OnFrame()
    {
        ResizeCard(Clock.Delta);
        bool canShowProgress = Golfer?.IsShotUnderWay != true;
        if (canShowProgress && m_nCurCount != CaddieMissions.m_nCaddieMissionCount && CaddieMissions.m_sCaddieMission is { } mission)
        {
            ShowCount(mission.count);
            if (CaddieMissions.IsCaddieMissionClear()) SoundManager.Instance?.PlayGameSE("SE_Play_CaddieMission_02", 1f);
        }
        if (m_CircleGaugeImage.FillAmount < m_fCircleEnd)
            m_CircleGaugeImage.FillAmount = Math.Min(m_CircleGaugeImage.FillAmount + Clock.Delta / CIRCLE_TIME, m_fCircleEnd);
    }
}
