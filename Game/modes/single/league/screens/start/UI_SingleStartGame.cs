namespace Plumefrolic;

/// <summary>The choice of a season's length.</summary>
public sealed class UI_SingleStartGame : LeagueMenu
{
    /// <summary>By <see cref="eSINGLE_LEAGUE_TYPE"/>.</summary>
    public UI_SingleLeagueTypeItem[] m_Types;
    public Q4Button m_nextBtn;

    SingleLeagueTable division;
    eSINGLE_LEAGUE_TYPE? curSelectType;

    public override void OnEnter(Metadata? metadata)
    {
        division = League.SelectedDivision ?? League.Divisions[0];
        for (int i = 0; i < m_Types.Length; i++)
        {
            var type = (eSINGLE_LEAGUE_TYPE)i;
            int games = League.GetGames(division.GetGroupIndex(type, post: true)).Count
                + (type == eSINGLE_LEAGUE_TYPE.POST ? 0 : League.GetGames(division.GetGroupIndex(type, post: false)).Count);
            m_Types[i].SetUI(type, games, OnSetToggleItem);
        }
        m_nextBtn.Interactable = false;
        base.OnEnter(metadata);
    }

    void OnSetToggleItem(eSINGLE_LEAGUE_TYPE type)
    {
        curSelectType = type;
        foreach (UI_SingleLeagueTypeItem item in m_Types) item.OnSetToggle(item.currentType == type);
        m_nextBtn.Interactable = true;
    }

    /// <summary>Beginners get a putter, and players who choose only the finals get no gear.</summary>
    public void OnClickNext()
    {
        if (curSelectType is not { } type) return;
        if (type != eSINGLE_LEAGUE_TYPE.POST && division.division_index > 1)
        {
            League.SelectedType = type;
            Windows.ShowSingleStartGear(division.GetGearGroupIndex(type));
            return;
        }
        m_nextBtn.Interactable = false;
        UISingleGearStart.SendPacketStart(division, type, type == eSINGLE_LEAGUE_TYPE.POST ? eGEAR_TYPE.NONE : eGEAR_TYPE.PUTTER,
            onRefused: () => m_nextBtn.Interactable = true);
    }
}
