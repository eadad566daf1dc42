namespace Plumefrolic;

/// <summary>The choice of lent gear at the start of a season.</summary>
public sealed class UISingleGearStart : LeagueMenu
{
    public const string GROUP_ID = nameof(GROUP_ID);

    public SceneObject m_Items;
    public Image m_ItemIcon;
    public Q4Text m_ItemName;
    public Q4Text m_Growth;
    public UISingleGearStat[] m_Stats;
    public Q4Button m_SelectButton;

    List<UISingleGearStart_Item> items = [];
    SingleLeagueTable division;
    eSINGLE_LEAGUE_TYPE type;

    /// <summary>Null until the player has chosen.</summary>
    SingleLeagueGearGroup? chosenGear;

    public override void OnEnter(Metadata? metadata)
    {
        (division, type) = (League.SelectedDivision ?? League.Divisions[0], League.SelectedType);
        IReadOnlyList<SingleLeagueGearGroup> gears =
            LeagueGear.GetSingleLeagueGearGroups(metadata.Get(GROUP_ID, division.GetGearGroupIndex(type)));
        items = UIUtil.ResizeChildren<UISingleGearStart_Item>(m_Items.Transform, gears.Count);
        for (int i = 0; i < gears.Count; i++) items[i].SetItem(gears[i], Choose);
        foreach (UISingleGearStart_Item item in items) item.SetSelect(false);
        Show(gears[0]);
        m_SelectButton.Interactable = false;
        base.OnEnter(metadata);
    }

    void Choose(SingleLeagueGearGroup gear)
    {
        chosenGear = gear;
        foreach (UISingleGearStart_Item item in items) item.SetSelect(item.Gear == gear);
        m_SelectButton.Interactable = true;
        Show(gear);
    }

    void Show(SingleLeagueGearGroup gear)
    {
        SingleLeagueGearTable? look = LeagueGear.FindLook(gear.type, gear.start_grade);
        UIUtil.ChangeSprite("Icons/", look?.img_icon ?? "bag", m_ItemIcon);
        m_ItemName.TextKey = look?.name ?? "";
        m_Growth.text = CTextData.GetTextFormat("LEAGUE_GEAR_GROWS", gear.max_level);
        UISingleGearStat.Show(m_Stats, gear.StatsAt(0), gear.StatsAt(gear.max_level));
    }

    public void OnClickSelect()
    {
        if (chosenGear is null) return;
        m_SelectButton.Interactable = false;
        SendPacketStart(division, type, SingleLeagueGearManager.GetServerType(chosenGear.type), onRefused: () =>
            m_SelectButton.Interactable = true);
    }

    /// <summary>Starts the season and opens its menu.</summary>
    public static void SendPacketStart(SingleLeagueTable division, eSINGLE_LEAGUE_TYPE type, eGEAR_TYPE gear, Action onRefused) =>
        Network.StartLeagueSeason(division.division_index, type, gear, static () => Windows.ChangeMenu(LeagueMenuRoute.SeasonMenu),
            onRefused);
}
