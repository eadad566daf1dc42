namespace Plumefrolic;

/// <content>Who works where, and with which gear and caddie.</content>
public sealed partial class TeamActivityManager
{
    public TeamActivityStateInfo? GetActivityStateInfo(eCAMPUS_PLACE place) => ActivityStateInfoContainer.GetValueOrDefault(place);

    public eACTIVITY_STATE GetActivityState(eCAMPUS_PLACE place) => GetActivityStateInfo(place)?.ActivityState ?? eACTIVITY_STATE.NONE;

    /// <summary>NONE while the place is used for another job.</summary>
    public eACTIVITY_STATE GetActivityState(int activity) =>
        GetActivityStateInfo(GetPlaceOfActivityId(activity)) is { } stateInfo && stateInfo.ActivityId == activity
            ? stateInfo.ActivityState : eACTIVITY_STATE.NONE;

    /// <summary>The current or the last job at a place; 0 for none.</summary>
    public int GetOnGoingTeamActivityId(eCAMPUS_PLACE place) => Math.Max(GetActivityStateInfo(place)?.ActivityId ?? 0, 0);

    IEnumerable<TeamActivityStateInfo> BusyPlaces =>
        ActivityStateInfoContainer.Values.Where(static stateInfo => stateInfo.ActivityState != eACTIVITY_STATE.NONE);

    /// <summary>The place where a golfer works; null for a free golfer.</summary>
    public TeamActivityStateInfo? GetWorkplace(eCHAR_TYPE golfer) =>
        BusyPlaces.FirstOrDefault(stateInfo => stateInfo.Golfers.Contains(golfer));

    /// <summary>The golfer who works with a piece of gear, even if another one has equipped it since; NONE for nobody.</summary>
    public eCHAR_TYPE GetCharacterUsingItem(long gear) =>
        GetUser(helper => gear > 0 && helper.equipGears.Any(worn => worn.uniqueId == gear));

    public eCHAR_TYPE GetCharacterUsingCaddie(eCADDIE_TYPE caddie) =>
        GetUser(helper => caddie != eCADDIE_TYPE.MAX && helper.equipCaddie.caddieType == caddie);

    eCHAR_TYPE GetUser(Predicate<CAMPUS_ACTIVITY_CHAR_INFO> predicate) =>
        BusyPlaces.SelectMany(static stateInfo => stateInfo.ServerActivityInfo.activityCharInfo)
            .FirstOrDefault(helper => helper.character != eCHAR_TYPE.NONE && predicate(helper))?.character
        ?? eCHAR_TYPE.NONE;

    /// <summary>Whether another golfer works with this golfer's current gear or caddie.</summary>
    public bool SharesEquipment(eCHAR_TYPE golfer) =>
        UIPopupTeamActivityUseOfDuplicateItem.ShownGearTypes.Select(type =>
            GetCharacterUsingItem(Inventory.GetEquipServerUniqueId(golfer, type)))
        .Append(GetCharacterUsingCaddie(Golfers.GetCaddieMatch(golfer))).Any(user => user != eCHAR_TYPE.NONE && user != golfer);

    /// <summary>The reward for the current work at a place.</summary>
    public TeamActivityReward? GetOnGoingTeamActivityRewardData(eCAMPUS_PLACE placeType) =>
        BusyPlaces.FirstOrDefault(stateInfo => stateInfo.PlaceType == placeType) is { } stateInfo
        ? GetRewardData(stateInfo.ActivityId, stateInfo.ActivityRank) : null;

    /// <summary>An empty place for a helper.</summary>
    public static CAMPUS_ACTIVITY_CHAR_INFO CreateEmptyHelper() =>
        new() { character = eCHAR_TYPE.NONE, equipCaddie = new CAMPUS_EQUIP_CADDIE { caddieType = eCADDIE_TYPE.MAX } };

    /// <summary>The state of a place that has just been opened.</summary>
    public CAMPUS_ACTIVITY_INFO GenerateCampusActivityInfo(eCAMPUS_PLACE place) => new()
    {
        placeId = place, openedActivityId = (short)GetDefaultOpenActivityId(place), activityId = -1,
        activityCharInfo = [CreateEmptyHelper(), CreateEmptyHelper()],
    };

    /// <summary>The state of a place when these golfers work there with their current equipment.</summary>
    /// <param name="golfers">Two golfers; NONE for an empty place.</param>
    public CAMPUS_ACTIVITY_INFO GenerateCampusActivityInfo(int activity, IEnumerable<eCHAR_TYPE> golfers, eCAMPUS_ACTIVITY_GRADE grade)
    {
        eCAMPUS_PLACE place = GetPlaceOfActivityId(activity);
        CAMPUS_ACTIVITY_INFO activityInfo = GetActivityStateInfo(place) is { } currentState
            ? CUtil.DeepCopy(currentState.ServerActivityInfo) : GenerateCampusActivityInfo(place);
        (activityInfo.activityId, activityInfo.activityGrade, activityInfo.activityCharInfo) = ((short)activity, grade,
            [.. golfers.Select(CreateHelper)]);
        return activityInfo;
    }

    static CAMPUS_ACTIVITY_CHAR_INFO CreateHelper(eCHAR_TYPE golfer)
    {
        CAMPUS_ACTIVITY_CHAR_INFO helper = CreateEmptyHelper();
        helper.character = golfer;
        if (golfer == eCHAR_TYPE.NONE) return helper;
        helper.equipCaddie.caddieType = Golfers.GetCaddieMatch(golfer);
        for (int i = 0; i < helper.equipGears.Length; i++)
            helper.equipGears[i].uniqueId = Inventory.GetEquipServerUniqueId(golfer, ITEM_TYPE.WOOD + i);
        return helper;
    }
}
