/*
 * Lets the player choose golfers for a job and start it. Show fills the requirements, then the
 * golfer rows, then the totals. Clicks on a row or on an occupied place both arrive at
 * OnClickCharacterInfo, which updates the row and its place together, and
 * ChangedSelectionCharacter then recomputes sums, start button, grade and reward. The grade isn't
 * stored: CurrentRank counts the met conditions whenever it is read. ShowRank sets targetGauge,
 * and OnFrame moves the gauge towards it.
 */
using static Plumefrolic.TeamActivity;

namespace Plumefrolic;

/// <summary>
/// A job with its requirements and rewards, and the golfers who can do it. The more requirements two golfers meet together, the better the
/// reward.
/// </summary>
public sealed class UITeamActivityInfo : Component
{
    /// <summary>
    /// Grades run from 0 to 3: no met condition gives 0, two give 2, and three or more give 3.
    /// </summary>
    const int GradeCount = 4;
    const float GaugeSpeed = 8f;

    static readonly Color ReachedRankColor = Color.Parse("12303A"), OtherRankColor = Color.Parse("8A9A96");

    public Image m_placeCharacterImage;
    public Image m_placeImage;
    public Q4Text m_placeNameText;
    public Q4Text m_npcText;
    public Q4Text m_titleText;
    public Q4Text m_activityTimeText;
    public Q4Text m_descriptionText;
    public UITeamActivityCondition[] m_conditions;
    public Slider m_rewardRankGauge;
    public Q4Text[] m_rankTexts;

    /// <summary>One for each grade, under the gauge.</summary>
    public SceneObject[] m_rewardArrowObjects;
    public SceneObject m_rewardPerfectObject;
    public UIRect m_rewardRootObject;
    public SceneObject m_rewardInfoTextObject;
    public UITeamActivityCharacterInfoItem m_characterInfoBase;
    public UITeamActivitySelectedCharacterItem[] m_selected;

    /// <summary>Shown if golfers already work here.</summary>
    public SceneObject m_teamInactivityObject;

    /// <summary>Shown if no golfer is free.</summary>
    public SceneObject m_allCharactersActivityObject;
    public Q4Button m_teamActivityStartButton;

    List<UITeamActivityCharacterInfoItem> golferItems = [];
    TeamActivity CurrentTeamActivity;
    float targetGauge;

    public eCAMPUS_PLACE Place => CurrentTeamActivity.m_activityPlaceType;

    /// <summary>NONE while no golfer is chosen.</summary>
    eCAMPUS_ACTIVITY_GRADE CurrentRank => golferItems.Exists(static golfer => golfer.IsSelected)
        ? (eCAMPUS_ACTIVITY_GRADE)Math.Min(m_conditions.Count(static condition => condition.IsMet), GradeCount - 1)
        : eCAMPUS_ACTIVITY_GRADE.NONE;

    public void Show(TeamActivity activity)
    {
        CurrentTeamActivity = activity;
        eCAMPUS_PLACE place = activity.m_activityPlaceType;
        if (Campus.GetPlaceUnlockData(place) is { } row)
        {
            NewsfeedPictures.ShowSpeaker($"{row.m_unlockNpcImage}_SMILE", m_placeCharacterImage);
            m_placeNameText.TextKey = row.m_placeName;
        }
        UIUtil.ChangeSprite($"{PathData.UI_PATH}CAMPUS/", $"BG_{place}", m_placeImage);
        m_npcText.text = CTextData.GetText($"CAMPUS_{place}_ASK");
        m_titleText.TextKey = activity.m_activityName;
        m_descriptionText.text = CTextData.GetText($"ACTIVITY_DESC_{activity.m_activityId}");
        m_activityTimeText.text = activity.Duration;
        // Requirements come first, because ShowGolfers reads the active conditions to learn which
        // stats the rows must show.
        ShowRequirements();
        ShowGolfers();
        // Must be set before ChangedSelectionCharacter, which keeps the start button disabled
        // while this notice is active.
        m_teamInactivityObject.Active = Campus.GetActivityState(place) != eACTIVITY_STATE.NONE;
        // The two notices exclude each other, and the one about work in this place wins. An empty
        // golfer list also passes TrueForAll.
        m_allCharactersActivityObject.Active = !m_teamInactivityObject.Active
            && golferItems.TrueForAll(static golfer => Campus.GetWorkplace(golfer.CharacterType) is not null);
        ChangedSelectionCharacter();
        // Skips the animation when a job is opened. ChangedSelectionCharacter has just set the
        // target, which is 0 as SetData cleared the selection.
        m_rewardRankGauge.SetQuietly(targetGauge);
    }

    void ShowRequirements()
    {
        // Keeps the kinds for which the job asks more than zero, in enum order. This also protects
        // the division in UITeamActivityCondition.
        eREQUIRED_VALUE_TYPE[] requiredStats = [.. Enum.GetValues<eREQUIRED_VALUE_TYPE>()
            .Where(kind => kind < eREQUIRED_VALUE_TYPE.MAX && CurrentTeamActivity.GetRequiredValue(kind) > 0)];
        for (int i = 0; i < m_conditions.Length; i++)
        {
            // The object is activated before Show, since the condition's colour depends on IsMet,
            // which is false for inactive objects.
            m_conditions[i].Object.Active = i < requiredStats.Length;
            if (i < requiredStats.Length) m_conditions[i].Show(requiredStats[i], CurrentTeamActivity.GetRequiredValue(requiredStats[i]));
        }
    }

    void ShowGolfers()
    {
        eCHAR_TYPE[] ownGolfers = [.. Golfers.PlayableCharacters];
        golferItems = UIUtil.CreateGameObject<UITeamActivityCharacterInfoItem>(m_characterInfoBase.Object, ownGolfers.Length);
        eREQUIRED_VALUE_TYPE[] requiredStats = [.. m_conditions.Where(static condition => condition.Object.Active)
            .Select(static condition => condition.Kind)];
        for (int i = 0; i < ownGolfers.Length; i++) golferItems[i].SetData(ownGolfers[i], requiredStats, OnClickCharacterInfo);
        // Empties the places to match the rows, which SetData has just deselected. An empty place
        // reports NONE, and that is how OnClickCharacterInfo finds a free one.
        foreach (UITeamActivitySelectedCharacterItem place in m_selected) place.Show(null);
    }

    /// <summary>Puts the golfer into the first free place, or removes it from its own. The other golfer stays in place.</summary>
    void OnClickCharacterInfo(UITeamActivityCharacterInfoItem golfer)
    {
        // A chosen golfer looks for its own place, any other for an empty one. With the places [A,
        // NONE], clicking B fills the second. Clicking A then gives [NONE, B], and the next golfer
        // goes into the first.
        eCHAR_TYPE wantedOccupant = golfer.IsSelected ? golfer.CharacterType : eCHAR_TYPE.NONE;
        // Nothing matches when the places are full, so the player gets a message and the selection
        // stays as it was.
        if (Array.Find(m_selected, helper => helper.SelectedCharacter == wantedOccupant) is not { } place)
        {
            Windows.ShowInstancePopup("TEAM_ACTIVITY_MESSAGE_4");
            return;
        }
        // The flag flips before the next two calls, because both read the new value.
        golfer.IsSelected = !golfer.IsSelected;
        place.Show(golfer.IsSelected ? golfer : null);
        ChangedSelectionCharacter();
    }

    void ChangedSelectionCharacter()
    {
        UITeamActivityCharacterInfoItem[] chosenGolfers = [.. golferItems.Where(static golfer => golfer.IsSelected)];
        // Two golfers with 30 and 25 in a stat give 55. The sums must be set before CurrentRank is
        // read below, because IsMet compares them with the required values.
        foreach (UITeamActivityCondition condition in m_conditions)
            if (condition.Object.Active) condition.CurrentValue = chosenGolfers.Sum(golfer => golfer.GetStat(condition.Kind));
        m_teamActivityStartButton.Interactable = chosenGolfers.Length > 0 && !m_teamInactivityObject.Active;
        ShowRank(CurrentRank);
    }

    void ShowRank(eCAMPUS_ACTIVITY_GRADE rank)
    {
        bool hasRank = rank != eCAMPUS_ACTIVITY_GRADE.NONE;
        // The gauge fills in quarters: grade 0 gives 0.25 and grade 3 gives 1. Without a chosen
        // golfer it is empty.
        targetGauge = hasRank ? ((int)rank + 1f) / GradeCount : 0f;
        for (int i = 0; i < m_rankTexts.Length; i++) m_rankTexts[i].Color = i == (int)rank ? ReachedRankColor : OtherRankColor;
        for (int i = 0; i < m_rewardArrowObjects.Length; i++) m_rewardArrowObjects[i].Active = i == (int)rank;
        m_rewardPerfectObject.Active = rank == eCAMPUS_ACTIVITY_GRADE.PERFECT;
        m_rewardInfoTextObject.Active = !hasRank;
        m_rewardRootObject.Object.Active = hasRank;
        if (hasRank && Campus.GetRewardData(CurrentTeamActivity.m_activityId, rank) is { } reward) reward.ShowIn(m_rewardRootObject);
    }

    protected override void OnFrame()
    {
        float currentGauge = m_rewardRankGauge.Value;
        // Each frame covers a share of the remaining gap, so the gauge slows down near its target.
        // At 0.025 seconds per frame the share is 0.2: from 0 towards 0.5 it goes to 0.1, then
        // 0.18. The cap of 1 prevents overshooting after a long frame, and the last 0.002 is
        // skipped because easing alone would hardly ever arrive.
        if (currentGauge != targetGauge)
            m_rewardRankGauge.SetQuietly(MathF.Abs(targetGauge - currentGauge) < 0.002f
                ? targetGauge : currentGauge + (targetGauge - currentGauge) * Math.Min(GaugeSpeed * Clock.Delta, 1f));
    }

    public void OnClickActivityStart()
    {
        // Without a reward row the check runs with 0 points. If it reports a full stack, the
        // request is sent from the popup's callback instead of directly.
        TeamActivityReward? reward = Campus.GetRewardData(CurrentTeamActivity.m_activityId, CurrentRank);
        if (Campus.IsTeamActivityPointFullStack(reward?.m_tpCount ?? 0))
            Windows.ShowMessagePopupWithClose("TEAM_ACTIVITY_POINT_TEXT_3", "MODES_GO_ON", ReqActivityStart);
        else ReqActivityStart();
    }

    void ReqActivityStart()
    {
        // Copied to a local so that the callback shows the job that was started, even if Show has
        // switched to another one while the request was running.
        int activity = CurrentTeamActivity.m_activityId;
        // The places are passed in order, and empty ones contribute NONE.
        Network.GAME_REQ_CAMPUS_ACTIVITY_START(
            Campus.GenerateCampusActivityInfo(activity, m_selected.Select(static helper => helper.SelectedCharacter), CurrentRank))
            .Await(() =>
            {
                Windows.ShowPopupTeamActivity2DRender(activity);
                Windows.ShowInstancePopup("TEAM_ACTIVITY_MESSAGE_1");
            });
    }
}
