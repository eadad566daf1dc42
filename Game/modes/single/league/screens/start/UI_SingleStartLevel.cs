namespace Plumefrolic;

/// <summary>The choice of a season's division.</summary>
public sealed class UI_SingleStartLevel : LeagueMenu
{
    public SceneObject mContentsObj;
    public HorizontalScrollSnap m_Pages;
    public Q4Button m_nextBtn;

    List<UI_SingleLevelItem> divisionItems = [];
    SingleLeagueTable chosenDivision;

    public override void OnEnter(Metadata? metadata)
    {
        List<SingleLeagueTable> divisions = League.Divisions;
        divisionItems = UIUtil.ResizeChildren<UI_SingleLevelItem>(mContentsObj.Transform, divisions.Count);
        for (int i = 0; i < divisions.Count; i++) divisionItems[i].SetUI(divisions[i], Choose);
        m_Pages.Refresh();
        m_Pages.SetPageDirty(League.MaxDivisionIndex - 1);
        ChangeBoxUI(m_Pages.CurIndex);
        m_Pages.Turned.Add(ChangeBoxUI);
        base.OnEnter(metadata);
        if (League.NewSeasonAnnouncedAfter != LeagueData.SeasonId) Windows.ShowSingleSeasonInit();
        League.NewSeasonAnnouncedAfter = LeagueData.SeasonId;
        if (League.MaxDivisionIndex == 2) Quests.CheckTutorialStartType(eStartTutorialType.SINGLE_DIVISION2_UNLOCK);
    }

    void Choose(SingleLeagueTable division)
    {
        int page = League.Divisions.IndexOf(division);
        m_Pages.GoToPage(page);
        ChangeBoxUI(page);
    }

    /// <summary>The division in the middle is the chosen one.</summary>
    void ChangeBoxUI(int index)
    {
        chosenDivision = divisionItems[index].curData;
        foreach (UI_SingleLevelItem box in divisionItems) box.SetSelect(box.curData == chosenDivision);
        m_nextBtn.Interactable = League.IsOpenDivision(chosenDivision.division_index);
    }

    public void OnClickNext()
    {
        int maxDrive = UI_SingleLevelItem.MaxDrive;
        if (maxDrive < chosenDivision.limite_power)
            Windows.ShowMessagePopup(CTextData.GetTextFormat("SINGLEMODE_005",
                DistanceUnits.GetDistanceString(chosenDivision.limite_power), DistanceUnits.GetDistanceString(maxDrive)));
        else
        {
            League.SelectedDivision = chosenDivision;
            Windows.ChangeMenu(eMENU_MODE.SINGLE_LEAGUE_TYPE_SELECT);
        }
    }
}
