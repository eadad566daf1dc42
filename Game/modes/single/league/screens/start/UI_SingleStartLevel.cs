namespace Plumefrolic;

/// <summary>A season begins: which division the player plays in.</summary>
public sealed class UI_SingleStartLevel : LeagueMenu
{
    public SceneObject mContentsObj;
    public Q4Button m_nextBtn;

    List<UI_SingleLevelItem> boxes = [];
    SingleLeagueTable chosen;

    public override void OnEnter(Metadata? metadata)
    {
        List<SingleLeagueTable> divisions = League.Divisions;
        boxes = UIUtil.ResizeChildren<UI_SingleLevelItem>(mContentsObj.Transform, divisions.Count);
        for (int i = 0; i < divisions.Count; i++) boxes[i].SetUI(divisions[i], Choose);
        Choose(divisions[Math.Clamp(League.MaxDivisionIndex - 1, 0, divisions.Count - 1)]);
        base.OnEnter(metadata);
        if (League.WelcomedAfter != Season.SeasonId) Windows.ShowSingleSeasonInit();
        League.WelcomedAfter = Season.SeasonId;
        if (League.MaxDivisionIndex == 2) Quests.CheckTutorialStartType(eStartTutorialType.SINGLE_DIVISION2_UNLOCK);
    }

    void Choose(SingleLeagueTable division)
    {
        chosen = division;
        foreach (UI_SingleLevelItem box in boxes) box.SetSelect(box.curData == division);
        m_nextBtn.Interactable = League.IsOpenDivision(division.division_index);
    }

    public void OnClickNext()
    {
        int best = UI_SingleLevelItem.LongestDrive;
        if (best < chosen.limite_power)
            Windows.ShowMessagePopup(CTextData.GetTextFormat("SINGLEMODE_005",
                Units.GetDistanceString(chosen.limite_power), Units.GetDistanceString(best)));
        else
        {
            League.SelectedDivision = chosen;
            Windows.ChangeMenu(eMENU_MODE.SINGLE_LEAGUE_TYPE_SELECT);
        }
    }
}
