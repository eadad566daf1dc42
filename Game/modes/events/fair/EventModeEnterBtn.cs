namespace Plumefrolic;

/// <summary>
/// The button in the lobby that leads to a fair. It shows the time until a new fair opens, and disappears when the fair is over.
/// </summary>
public sealed class EventModeEnterBtn : Component
{
    public Image m_image;
    public Q4Text m_title;
    public Q4Text m_desc;
    public Q4Text m_timeText;

    /// <summary>Shown if the player was directed here.</summary>
    public SceneObject m_Pointer;
    public UIHotTime m_HotTime;

    SecondTicker ticker;
    EventModeScheduleTable? fair;

    static DateTime Now => ServerClock.GetCurrentTime();

    public void SetData(EventModeScheduleTable table)
    {
        fair = table;
        Object.Name = $"Fair{table.group_id}";
        m_title.TextKey = table.title;
        m_desc.TextKey = table.desc;
        UIUtil.ChangeSprite(PathData.IMAGE_LOBBY_BANNER_PATH, table.bg_image, m_image);
        Refresh();
    }

    void Refresh()
    {
        if (fair is null) return;
        eEVENTMODE_STATE state = fair.GetState(Now);
        Object.Active = state != eEVENTMODE_STATE.CLOSE;
        m_HotTime.Refresh();
        m_timeText.text = fair.IsAllYear ? "" : fair.RemainTimeString(eTIME_FORMAT.MODE_COMMON);
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        Refresh();
    }

    public void OnClickButton()
    {
        if (fair is not null) UIWindowManager.Instance?.ChangeMenu(Fairs.GetMenuMode(fair.group_id));
    }

    /// <summary>Fills a row with the fairs, as copies of its first one. Without any it leaves no gap.</summary>
    /// <param name="wantedMenu">A menu of the fair that the player looks for.</param>
    /// <returns>The button of that fair, if there is one.</returns>
    public static EventModeEnterBtn? ShowAll(Transform row, eMENU_MODE wantedMenu)
    {
        IReadOnlyList<EventModeScheduleTable> fairs = Fairs.GetVisibleFairs();
        row.Object.Active = fairs.Count > 0;
        List<EventModeEnterBtn> buttons = UIUtil.ResizeChildren<EventModeEnterBtn>(row, fairs.Count);
        EventModeScheduleTable? wantedFair = Fairs.GetScheduleTable(wantedMenu);
        for (int i = 0; i < fairs.Count; i++)
        {
            buttons[i].SetData(fairs[i]);
            buttons[i].m_Pointer.Active = fairs[i] == wantedFair;
        }
        return buttons.Find(static button => button.m_Pointer.Active);
    }
}
