using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows the state of a place on the campus, either on a sign above it or on a button at the edge of the screen.</summary>
public sealed class UITeamActivityPlaceItem : Component, IRefreshable
{
    static readonly Color Pale = new(1f, 1f, 1f, 0.35f);

    static readonly Color Ink = Color.Parse("12303A"), Quiet = Color.Parse("486A74"), Paper = Color.Parse("FFF9EC"),
        Muted = Color.Parse("B9D3D6");

    /// <summary>The size of the icon, which leaves room for the ring around it.</summary>
    const float IconScaleInRing = 0.68f;

    static readonly TimeSpan ClockTolerance = TimeSpan.FromSeconds(2);

    public eCAMPUS_PLACE m_Place;

    /// <summary>
    /// The backgrounds for places that are locked or only lead to a menu, for work in progress, and for places that need the player.
    /// </summary>
    public SceneObject[] m_Grounds;
    public Q4Text m_Name;
    public SceneObject m_NoteRow;
    public Image m_Icon;
    public Q4Text m_Note;
    public TickerView m_News;

    // Only on buttons
    [Optional] public Image? m_Work;

    /// <summary>The progress of the work.</summary>
    [Optional] public Image? m_Progress;
    [Optional] public SceneObject? m_Ring;

    /// <summary>The button that calls the golfers back.</summary>
    [Optional] public SceneObject? m_CallBack;

    /// <summary>How many golfers must be good enough to open the place.</summary>
    [Optional] public SceneObject? m_Needed;
    [Optional] public Q4Text? m_NeededGolfers;

    TeamActivityWorldPlace? worldPlace;
    SecondTicker ticker;

    /// <param name="newWorldPlace">The place below the sign; null for a button.</param>
    public void Show(TeamActivityWorldPlace? newWorldPlace)
    {
        worldPlace = newWorldPlace;
        Object.Active = Campus.IsOpenContents(m_Place);
        m_Name.TextKey = Campus.GetPlaceNameKey(m_Place);
        m_News.SetPath(TeamActivityManager.CampusPlaceToTickerName(m_Place));
        Refresh();
    }

    public void Refresh()
    {
        if (Campus.GetPlaceUnlockData(m_Place) is not { } row) return;
        eUNLOCK_STATE unlockState = Campus.GetUnlockStateForPlace(m_Place);
        TeamActivityStateInfo? stateInfo = Campus.GetActivityStateInfo(m_Place);
        eACTIVITY_STATE activityState = stateInfo?.ActivityState ?? eACTIVITY_STATE.NONE;
        worldPlace?.IsLock = unlockState != eUNLOCK_STATE.UNLOCKED;
        ShowWork(unlockState, activityState);
        m_Needed?.Active = unlockState == eUNLOCK_STATE.LOCKED;
        m_NeededGolfers?.text = $"{row.m_requiredCharCount}";
        if (unlockState == eUNLOCK_STATE.LOCKED)
            ShowState(background: 0, Muted, Muted, "lock", CTextData.GetTextFormat("GENERAL_LEVEL", row.m_openLevel));
        else if (unlockState == eUNLOCK_STATE.UNLOCK_EFFECT) ShowState(background: 2, Ink, Ink, "star", CTextData.GetText("CAMPUS_NEW"));
        else if (!row.m_isActivity) ShowState(background: 0, Paper, Muted, "clock", m_Place == eCAMPUS_PLACE.DOME ? GetDomeTimeLeft() : "");
        else if (activityState == eACTIVITY_STATE.COMPLETE) ShowState(background: 2, Ink, Ink, "gift", CTextData.GetText("CAMPUS_DONE"));
        else if (activityState == eACTIVITY_STATE.NONE) ShowState(background: 1, Ink, Quiet, "user", CTextData.GetText("CAMPUS_FREE"));
        else ShowState(background: 1, Ink, Quiet, "clock", FormatTimeLeft(stateInfo!.TimeLeft));
    }

    static string GetDomeTimeLeft() => Dome.IsOpened() ? FormatTimeLeft(Dome.GetRemaintime()) : "";

    void ShowState(int background, Color nameColor, Color noteColor, string icon, string note)
    {
        UIUtil.ShowOnly(m_Grounds, background);
        (m_Name.Color, m_Note.Color, m_Icon.Color, m_Note.text) = (nameColor, noteColor, noteColor, note);
        UIUtil.ChangeSprite("Icons/", icon, m_Icon);
        m_NoteRow.Active = note != "";
    }

    void ShowWork(eUNLOCK_STATE unlockState, eACTIVITY_STATE activityState)
    {
        if (m_Work is null) return;
        m_Work.Color = unlockState == eUNLOCK_STATE.LOCKED ? Pale : Color.White;
        int shownActivity = Campus.GetOnGoingTeamActivityId(m_Place) is > 0 and var lastActivity ? lastActivity
            : Campus.GetDefaultOpenActivityId(m_Place);
        UIUtil.ChangeSprite(PathData.IMAGE_TEAM_ACTIVITY_PATH, $"ICON_ACTIVITY_{shownActivity}", m_Work);
        bool isBusy = activityState == eACTIVITY_STATE.ACTIVITY;
        m_Ring?.Active = isBusy;
        m_CallBack?.Active = isBusy;
        m_Work.Transform.LocalScale = new Vector3(isBusy ? IconScaleInRing : 1f);
        if (isBusy) m_Progress?.FillAmount = Campus.GetActivityStateInfo(m_Place)!.Progress;
    }

    /// <summary>
    /// The remaining time, rounded up to a full minute. The first seconds of another minute are ignored, because the server's clock may be
    /// slightly ahead.
    /// </summary>
    static string FormatTimeLeft(TimeSpan timeLeft)
    {
        timeLeft = TimeSpan.FromMinutes(Math.Max(Math.Ceiling((timeLeft - ClockTolerance).TotalMinutes), 1));
        return timeLeft.TotalDays >= 1 ? CTextData.GetTextFormat("TIME_1", timeLeft.Days, timeLeft.Hours)
            : timeLeft.TotalHours >= 1 ? CTextData.GetTextFormat("TIME_2", timeLeft.Hours, timeLeft.Minutes)
            : CTextData.GetTextFormat("MESSAGE_TIME_MIN", timeLeft.Minutes);
    }

    protected override void OnFrame()
    {
        if (ticker.HasTicked()) Refresh();
    }

    protected override void OnLateFrame()
    {
        if (worldPlace is { } place) Transform.Position = place.m_Picture.Transform.ToWorldPoint(new Vector3(0f, place.m_SignHeight, 0f));
    }

    public void OnClick() => Object.GetInParents<UITeamActivityMain>()!.OnClickPlace(m_Place);

    public void OnClickCancelActivity()
    {
        if (Campus.GetOnGoingTeamActivityRewardData(m_Place) is { } reward) Windows.ShowPopupTeamActivityCancel(reward);
    }
}
