namespace Plumefrolic;

/// <summary>A place of the campus from inside, with the golfers who work there.</summary>
public sealed class TeamActivity2DStateMachine : Component
{
    const string Template = "TeamActivityPlace2D";

    public Image m_Background;

    /// <summary>The table before the golfers.</summary>
    public Image m_Front;
    public TeamActivity2DCharacter[] m_Characters;
    public TeamActivity2DObject m_Thing;

    eCAMPUS_PLACE placeType = eCAMPUS_PLACE.MAX;

    /// <summary>Makes a picture of the place, or takes the one that is there.</summary>
    /// <param name="isBeginning">The golfers have just come in.</param>
    public static void ShowIn(UIRect parent, eCAMPUS_PLACE place, bool isBeginning = false) =>
        CEngine.ShowPrefabUI(parent, Template, PathData.UI_PREFAB_PATH, setactive: true)?.Get<TeamActivity2DStateMachine>()?.Show(place, isBeginning);

    void Show(eCAMPUS_PLACE place, bool isBeginning)
    {
        Campus.RemoveChangedActivityStateCallback(placeType, SetActivityState);
        Campus.AddChangedActivityStateCallback(placeType = place, SetActivityState);
        UIUtil.ChangeSprite($"{PathData.UI_PATH}CAMPUS/", $"BG_{place}", m_Background);
        UIUtil.ChangeSprite($"{PathData.UI_PATH}CAMPUS/", $"FRONT_{place}", m_Front);
        SetActivityState(Campus.GetOnGoingTeamActivityId(place), isBeginning ? eACTIVITY_STATE.ENTER_ACTIVITY : Campus.GetActivityState(place));
    }

    protected override void OnDestroyed() => Campus.RemoveChangedActivityStateCallback(placeType, SetActivityState);

    void SetActivityState(int activity, eACTIVITY_STATE state)
    {
        if (state == eACTIVITY_STATE.NONE) return; // they have left, and soon nobody looks
        eCHAR_TYPE[] golfers = [.. Campus.GetActivityStateInfo(placeType)?.Golfers ?? []];
        TeamActivityDirecting directing = Campus.GetTeamActivityDirectingData(activity);
        float middle = m_Characters.Average(static golfer => golfer.Home);
        for (int i = 0; i < m_Characters.Length; i++)
        {
            m_Characters[i].Object.Active = i < golfers.Length;
            if (i < golfers.Length) m_Characters[i].Begin(golfers[i], directing, state, golfers.Length == 1 ? middle : m_Characters[i].Home);
        }
        m_Thing.Begin(activity, directing.m_isAttachedToCharacter ? m_Characters[0] : null, state);
    }
}
