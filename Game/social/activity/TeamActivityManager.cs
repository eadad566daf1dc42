namespace Plumefrolic;

/// <summary>The campus, where golfers spend their free time. So far it has places, and points for what is done there.</summary>
public sealed class TeamActivityManager : Singleton<TeamActivityManager>
{
    readonly HashSet<eCAMPUS_PLACE> openPlaces = [];

    public int CurrentTeamActivityPoint { get; set; }

    public TeamActivityPoint PointData { get; private set; } = new();

    public void Parse()
    {
        foreach (TeamActivityPoint row in BinaryParser.StartLoadData<TeamActivityPoint>("TEAM_ACTIVITY_POINT_TABLE_DATA").Take(1)) PointData = row;
        foreach (TeamActivityPlaceUnlock place in BinaryParser.StartLoadData<TeamActivityPlaceUnlock>("PLACE_UNLOCK_TABLE_data"))
            if (place.m_isDefaultOpen) openPlaces.Add(place.m_activityPlaceType);
    }

    public eUNLOCK_STATE GetUnlockStateForPlace(eCAMPUS_PLACE place) => openPlaces.Contains(place) ? eUNLOCK_STATE.UNLOCKED : eUNLOCK_STATE.LOCKED;
}
