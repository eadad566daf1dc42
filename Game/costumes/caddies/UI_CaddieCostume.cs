namespace Plumefrolic;

/// <summary>The caddies' fitting room. Only caddies in the team can be dressed.</summary>
public sealed class UI_CaddieCostume : UIMenuBase
{
    public UI_Costume m_CostumePanel;
    public GolferSwitch m_Switch;

    static eCADDIE_TYPE m_eCurCaddieType => Golfers.CurrentCaddieType;

    public override Metadata Bookmark => new() { { "SelectedCaddie", m_eCurCaddieType }, { "selectTab", m_CostumePanel.CurrentTab } };

    /// <param name="metadata">Contains the caddie as "SelectedCaddie"; the default is the caddie of the golfer shown last.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_Switch.NeighborRequested = SwitchCaddie;
        m_CostumePanel.ShowsItemsForSale = true;
        m_CostumePanel.SetToggle(metadata.Get("selectTab", ITEM_TYPE.HEAD), isDescending: false);
        eCADDIE_TYPE caddie = metadata.Get("SelectedCaddie", eCADDIE_TYPE.MAX);
        if (Golfers.GetCaddieInfo(caddie) is null) caddie = Golfers.GetCaddieMatch(Golfers.CurrentCharacter);
        LoadCaddieFashion(caddie < eCADDIE_TYPE.MAX ? caddie : eCADDIE_TYPE.P01);
    }

    void LoadCaddieFashion(eCADDIE_TYPE caddie)
    {
        Golfers.SelectCaddie(caddie); // so that the caddies' menu then shows the same one
        LobbyStage.OpenRoom(caddie, eMENU_MODE.FITTINGROOM_CADDIE);
        if (CCaddieData.Instance.GetCaddie(caddie) is { } row) m_Switch.Show(row);
        m_CostumePanel.Open(new CaddieWearer(caddie), COSTUME_LIST_MODE.COSTUME_ROOM_MODE);
    }

    void SwitchCaddie(int direction)
    {
        eCADDIE_TYPE[] team =
            [.. CCaddieData.Instance.GetCaddieDic().Keys.Where(static caddie => Golfers.GetCaddieInfo(caddie) is not null)];
        int index = Array.IndexOf(team, m_eCurCaddieType);
        if (team.Length < 2) return;
        CostumeBadges.ClearNewMarks(m_eCurCaddieType);
        LoadCaddieFashion(team[(index + direction + team.Length) % team.Length]);
    }

    public void OnClickSort() =>
        UIWindowManager.Instance?.ShowCostumeSort(m_CostumePanel.SortOrder, m_CostumePanel.SortType, m_CostumePanel.SortCostume);

    public override void PreChangeMenu(Action changeAction) => m_CostumePanel.ConfirmLeave(changeAction);

    public override void OnExit()
    {
        CostumeBadges.ClearNewMarks(m_eCurCaddieType);
        LobbyStage.Current?.ResetTryOn();
        Windows.ResetSelectedCaddie();
        base.OnExit();
    }
}
