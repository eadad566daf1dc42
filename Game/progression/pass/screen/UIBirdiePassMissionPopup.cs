namespace Plumefrolic;

/// <summary>The missions that bring points for the season: the daily ones first, and then the permanent ones.</summary>
public sealed class UIBirdiePassMissionPopup : UIPopupBase
{
    /// <summary>Has one template for missions, and one for the title above the permanent ones.</summary>
    public InfinityScrollView m_List;

    public Q4Text m_LeftTime;

    SecondTicker ticker;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        Refresh();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        Refresh();
    }

    void Refresh()
    {
        m_List.ChildClear();
        ILookup<bool, BirdiePassMissionData> missions = Pass.GetMissions()
            .ToLookup(static mission => mission.m_missionCategory == eMISSION_CATEGORY.DAILY);
        foreach (BirdiePassMissionData mission in missions[true]) m_List.AddChild(m_List.m_CellTemplates[0], mission);
        m_List.AddChild(m_List.m_CellTemplates[1], "");
        foreach (BirdiePassMissionData mission in missions[false])
            m_List.AddChild(m_List.m_CellTemplates[0], mission);
        m_List.ReLoadData(resetPosition: false);
    }

    protected override void OnFrame()
    {
        if (!ticker.HasTicked()) return;
        m_LeftTime.text = CTextData.GetTextFormat("MISSION_NEW_IN",
            ServerClock.GetRemainTimeString(ServerClock.GetResetTime(eTIME_RESET_CONTENT.BP_DAILY_MISSION), eTIME_FORMAT.BUY_REMAIN));
    }
}
