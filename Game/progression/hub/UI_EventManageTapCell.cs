/*
 * Shows one row of the events board as a tab and keeps its time and dot current. The popup fills
 * it with SetInfo, marks one tab through SetChosen and calls OnUpdate on each tick. A click goes
 * back up to the popup, which then changes the marks on all tabs.
 */
namespace Plumefrolic;

/// <summary>A tab of the events board, with its remaining time and a dot for news.</summary>
public sealed class UI_EventManageTapCell : Component
{
    public Image m_Icon;
    public Q4Text titleText;
    public Q4Text remainTimeText;
    public SceneObject m_Chosen;
    public SceneObject alramObject;

    /// <summary>
    /// Starts as an empty row, so that it is not null before SetInfo.
    /// </summary>
    public ShopEventData Row { get; private set; } = new();

    public void SetInfo(ShopEventData row)
    {
        Row = row;
        Object.Name = $"Tab{row.tapSlotIndex}";
        titleText.TextKey = row.TabTitle;
        UIUtil.ChangeSprite("Icons/", GetIconName(row.Tabtype), m_Icon);
        OnUpdate();
    }

    static string GetIconName(EVENTMANEGE_TABTYPE kind) => kind switch
    {
        EVENTMANEGE_TABTYPE.ATTENDANCE => "sunny",
        EVENTMANEGE_TABTYPE.EVENT_ATTENDANCE or EVENTMANEGE_TABTYPE.ATTENDANCE_USER_CRITERION => "calendar",
        EVENTMANEGE_TABTYPE.BIRDIE_STAMP => "stamp",
        EVENTMANEGE_TABTYPE.PACKAGE_COSTUME => "shirt",
        EVENTMANEGE_TABTYPE.DIRECTPAGE or EVENTMANEGE_TABTYPE.GLOBAL => "tent",
        _ => "gift",
    };

    /// <summary>Called every second. Hides the tab when its time is over.</summary>
    public void OnUpdate()
    {
        TimeSpan timeLeft = Row.IsShowRemainTimeSpan();
        Object.Active = timeLeft > TimeSpan.Zero;
        // The limit is 60 days: a tab with 59 days left shows its time, and one with exactly 60
        // does not.
        remainTimeText.Object.Active = timeLeft < UI_EventManagePopup.MaxCountdown;
        if (remainTimeText.Object.Active) remainTimeText.text = TimeManager.GetRemainTimeString(timeLeft, eTIME_FORMAT.BUY_REMAIN);
        // The dot means an unseen offer or, on a stamp tab, a prize ready to be taken. Only for a
        // stamp tab is shopID used as the id of a card.
        alramObject.Active = EventBoard.HasUnseenOffer(Row.tapSlotIndex) || Row.Tabtype == EVENTMANEGE_TABTYPE.BIRDIE_STAMP
            && UI_BirdieStamp.IsReady(Row.shopID);
    }

    public void SetChosen(bool isChosen)
    {
        m_Chosen.Active = isChosen;
        Color color = Template.Parts.Colors[isChosen ? "ink" : "paper"];
        (m_Icon.Color, titleText.Color, remainTimeText.Color) = (color, color, color);
        // Comes before OnUpdate, which asks again for unseen offers, so the dot reflects this
        // visit at once.
        if (isChosen) EventBoard.ChecNewAlram(Row.tapSlotIndex);
        OnUpdate();
    }

    /// <summary>
    /// Uses ChooseTab and not SetTab, so that the popup knows the player is browsing and does not
    /// jump to another board for a stamp.
    /// </summary>
    public void OnToggle() => Object.GetInParents<UI_EventManagePopup>()!.ChooseTab(Row.tapSlotIndex);
}
