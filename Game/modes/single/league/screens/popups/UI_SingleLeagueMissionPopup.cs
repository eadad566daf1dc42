namespace Plumefrolic;

/// <summary>The missions of the season.</summary>
public sealed class UI_SingleLeagueMissionPopup : UIPopupBase
{
    public InfinityScrollView m_ScrollView;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SingleModeManager league = League;
        ShowMissions(m_ScrollView, metadata.Get("IS_FINAL", false));
        league.m_data.MarkMissionsSeen();
        league.Save();
        Changes.Mark(); // clears the badge of the button that opened this window
    }

    public static void ShowMissions(InfinityScrollView list, bool atEnd) =>
        list.Show([.. League.m_data.Missions.Select(mission => new LeagueMissionLine(mission, atEnd))]);

    public void OnClickClose() => OnClose();
}

/// <param name="AtEnd">The season is over.</param>
public sealed record LeagueMissionLine(SingleLeagueMissionData Mission, bool AtEnd);
