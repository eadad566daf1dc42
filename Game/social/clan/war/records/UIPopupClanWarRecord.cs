using static Plumefrolic.ClubWarMemberRecordData;

namespace Plumefrolic;

/// <summary>The records of each member's golfers. Clicking a heading sorts by it.</summary>
public sealed class UIPopupClanWarRecord : UIPopupBase
{
    public UITabs m_TabGroup;
    public InfinityScrollView m_ScrollView;
    public UI_ClanWarMemberSortBtn[] m_sortBtnList = [];
    public SceneObject m_emptyObject;
    public Q4Text m_Page;

    /// <summary>Without the holes, which are on all pages.</summary>
    const int ColumnsPerPage = 6, PageCount = 2;

    int page;

    /// <summary>The column at a position of the page, from the left.</summary>
    Column GetColumn(int position) => position == 0 ? Column.Holes : (Column)(position + page * ColumnsPerPage);

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_TabGroup.Current = (int)WarRecords.SelectedTab - 1;
        foreach (UI_ClanWarMemberSortBtn heading in m_sortBtnList) heading.Touched = Sort;
        WarRecords.SortByScore();
        RequestRecords(WarRecords.SelectedTab);
    }

    public void OnTabSelected(int tab) => RequestRecords((eCLUB_WAR_MEMBER_RECORD_TYPE)(tab + 1));

    /// <summary>Requests the records of a period. The old ones disappear, because they belong to another period or clan.</summary>
    void RequestRecords(eCLUB_WAR_MEMBER_RECORD_TYPE period)
    {
        WarRecords.RequestRecords(period);
        RefreshPage();
    }

    void Sort(Column column)
    {
        WarRecords.SortBy(column);
        RefreshPage();
    }

    public void RefreshPage() => ShowPage(resetPosition: true);

    void ShowPage(bool resetPosition)
    {
        for (int i = 0; i < m_sortBtnList.Length; i++) m_sortBtnList[i].Show(GetColumn(i));
        Column[] columns = [.. Enumerable.Range(0, m_sortBtnList.Length).Select(GetColumn)];
        List<ClubWarMemberRecordData> entries = WarRecords.MakeViewData();
        m_ScrollView.Show([.. entries.Select(entry => (entry, columns))], resetPosition: resetPosition);
        m_emptyObject.Active = entries.Count == 0 && WarRecords.IsComplete;
        m_Page.text = $"{page + 1}/{PageCount}";
    }

    /// <summary>Shows other figures of the same players, without scrolling.</summary>
    public void OnClickPage()
    {
        page = (page + 1) % PageCount;
        ShowPage(resetPosition: false);
    }

    public void OpenFilterPopup()
    {
        if (UIWindowManager.Instance?.ShopClanWarFilterPopup() is { } filter) filter.CloseCallback += RefreshPage;
    }
}
