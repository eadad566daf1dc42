using System.Numerics;

namespace Plumefrolic;

/// <summary>Shows the state of a place on the campus, either on a sign above it or on a button at the edge of the screen.</summary>
public sealed class UITeamActivityPlaceItem : Component, IRefreshable
{
    static readonly Color Pale = new(1f, 1f, 1f, 0.35f);

    static readonly Color Ink = Color.Parse("12303A"), Quiet = Color.Parse("486A74"), Paper = Color.Parse("FFF9EC"),
        Muted = Color.Parse("B9D3D6");

    /// <summary>The size of the icon, which leaves room for the ring around it.</summary>
    const float WorkInRing = 0.68f;

    static readonly TimeSpan Moment = TimeSpan.FromSeconds(2);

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

    TeamActivityWorldPlace? over;
    SecondTicker clock;

    /// <param name="world">The place below the sign; null for a button.</param>
    public void Show(TeamActivityWorldPlace? world)
    {
        over = world;
        Object.Active = Campus.IsOpenContents(m_Place);
        m_Name.TextKey = Campus.GetPlaceNameKey(m_Place);
        m_News.SetPath(TeamActivityManager.CampusPlaceToTickerName(m_Place));
        Refresh();
    }

    public void Refresh()
    {
        if (Campus.GetPlaceUnlockData(m_Place) is not { } row) return;
        eUNLOCK_STATE unlock = Campus.GetUnlockStateForPlace(m_Place);
        TeamActivityStateInfo? helpers = Campus.GetActivityStateInfo(m_Place);
        eACTIVITY_STATE work = helpers?.ActivityState ?? eACTIVITY_STATE.NONE;
        over?.IsLock = unlock != eUNLOCK_STATE.UNLOCKED;
        ShowWork(unlock, work);
        m_Needed?.Active = unlock == eUNLOCK_STATE.LOCKED;
        m_NeededGolfers?.text = $"{row.m_requiredCharCount}";
        if (unlock == eUNLOCK_STATE.LOCKED) Say(ground: 0, Muted, Muted, "lock", CTextData.GetTextFormat("GENERAL_LEVEL", row.m_openLevel));
        else if (unlock == eUNLOCK_STATE.UNLOCK_EFFECT) Say(ground: 2, Ink, Ink, "star", CTextData.GetText("CAMPUS_NEW"));
        else if (!row.m_isActivity) Say(ground: 0, Paper, Muted, "clock", m_Place == eCAMPUS_PLACE.DOME ? WeekLeft() : "");
        else if (work == eACTIVITY_STATE.COMPLETE) Say(ground: 2, Ink, Ink, "gift", CTextData.GetText("CAMPUS_DONE"));
        else if (work == eACTIVITY_STATE.NONE) Say(ground: 1, Ink, Quiet, "user", CTextData.GetText("CAMPUS_FREE"));
        else Say(ground: 1, Ink, Quiet, "clock", Short(helpers!.Left));
    }

    static string WeekLeft() => Dome.IsOpened() ? Short(Dome.GetRemaintime()) : "";

    void Say(int ground, Color name, Color note, string icon, string text)
    {
        UIUtil.ShowOnly(m_Grounds, ground);
        (m_Name.Color, m_Note.Color, m_Icon.Color, m_Note.text) = (name, note, note, text);
        UIUtil.ChangeSprite("Icons/", icon, m_Icon);
        m_NoteRow.Active = text != "";
    }

    void ShowWork(eUNLOCK_STATE unlock, eACTIVITY_STATE work)
    {
        if (m_Work is null) return;
        m_Work.Color = unlock == eUNLOCK_STATE.LOCKED ? Pale : Color.White;
        int shown = Campus.GetOnGoingTeamActivityId(m_Place) is > 0 and var last ? last : Campus.GetDefaultOpenActivityId(m_Place);
        UIUtil.ChangeSprite(PathData.IMAGE_TEAM_ACTIVITY_PATH, $"ICON_ACTIVITY_{shown}", m_Work);
        bool isBusy = work == eACTIVITY_STATE.ACTIVITY;
        m_Ring?.Active = isBusy;
        m_CallBack?.Active = isBusy;
        m_Work.Transform.LocalScale = new Vector3(isBusy ? WorkInRing : 1f);
        if (isBusy) m_Progress?.FillAmount = Campus.GetActivityStateInfo(m_Place)!.Progress;
    }

    /// <summary>
    /// The remaining time, rounded up to a full minute. The first seconds of another minute are ignored, because the server's clock may be
    /// slightly ahead.
    /// </summary>
    static string Short(TimeSpan left)
    {
        left = TimeSpan.FromMinutes(Math.Max(Math.Ceiling((left - Moment).TotalMinutes), 1));
        return left.TotalDays >= 1 ? CTextData.GetTextFormat("TIME_1", left.Days, left.Hours)
            : left.TotalHours >= 1 ? CTextData.GetTextFormat("TIME_2", left.Hours, left.Minutes)
            : CTextData.GetTextFormat("MESSAGE_TIME_MIN", left.Minutes);
    }

    protected override void OnFrame()
    {
        if (clock.Ticks()) Refresh();
    }

    protected override void OnLateFrame()
    {
        if (over is { } place) Transform.Position = place.m_Picture.Transform.Point(new Vector3(0f, place.m_SignHeight, 0f));
    }

    public void OnClick() => Object.GetInParents<UITeamActivityMain>()!.OnClickPlace(m_Place);

    public void OnClickCancelActivity()
    {
        if (Campus.GetOnGoingTeamActivityRewardData(m_Place) is { } reward) Windows.ShowPopupTeamActivityCancel(reward);
    }
}
