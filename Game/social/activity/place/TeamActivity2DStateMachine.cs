namespace Plumefrolic;

/// <summary>The inside of a place on the campus, with the golfers who work there.</summary>
public sealed class TeamActivity2DStateMachine : Component
{
    const string TemplateName = "TeamActivityPlace2D";

    public Image m_Background;

    /// <summary>The table in front of the golfers.</summary>
    public Image m_Front;
    public TeamActivity2DCharacter[] m_Characters;

    /// <summary>One for each golfer.</summary>
    public TeamActivity2DObject[] m_Things;

    eCAMPUS_PLACE placeType = eCAMPUS_PLACE.MAX;

    /// <summary>Shows a place inside a frame, and reuses the picture if there is one.</summary>
    /// <param name="isBeginning">Whether the golfers have just come in.</param>
    public static void ShowIn(UIRect parent, eCAMPUS_PLACE place, bool isBeginning = false) =>
        CEngine.ShowPrefabUI(parent, TemplateName, PathData.UI_PREFAB_PATH, setactive: true)?.Get<TeamActivity2DStateMachine>()?.Show(place,
            isBeginning);

    void Show(eCAMPUS_PLACE place, bool isBeginning)
    {
        Campus.RemoveChangedActivityStateCallback(placeType, SetActivityState);
        Campus.AddChangedActivityStateCallback(placeType = place, SetActivityState);
        UIUtil.ChangeSprite($"{PathData.UI_PATH}CAMPUS/", $"BG_{place}", m_Background);
        UIUtil.ChangeSprite($"{PathData.UI_PATH}CAMPUS/", $"FRONT_{place}", m_Front);
        SetActivityState(Campus.GetOnGoingTeamActivityId(place), isBeginning
            ? eACTIVITY_STATE.ENTER_ACTIVITY : Campus.GetActivityState(place));
    }

    protected override void OnDestroyed() => Campus.RemoveChangedActivityStateCallback(placeType, SetActivityState);

    void SetActivityState(int activity, eACTIVITY_STATE state)
    {
        if (state == eACTIVITY_STATE.NONE) return; // the golfers have left, and the picture is about to close
        eCHAR_TYPE[] golfers = [.. Campus.GetActivityStateInfo(placeType)?.Golfers ?? []];
        TeamActivityDirecting directing = Campus.GetTeamActivityDirectingData(activity);
        float golferCenter = m_Characters.Average(static golfer => golfer.DefaultX),
            objectCenter = m_Things.Average(static workObject => workObject.DefaultX);
        for (int i = 0; i < m_Characters.Length; i++)
        {
            m_Characters[i].Object.Active = i < golfers.Length;
            m_Things[i].Object.Active = i < golfers.Length && state != eACTIVITY_STATE.COMPLETE;
            if (i >= golfers.Length) continue;
            bool isAlone = golfers.Length == 1;
            m_Characters[i].Begin(golfers[i], directing, state, isAlone ? golferCenter : m_Characters[i].DefaultX);
            if (m_Things[i].Object.Active)
                m_Things[i].Begin(activity, isAlone ? objectCenter : m_Things[i].DefaultX,
                    directing.m_isAttachedToCharacter ? m_Characters[i] : null, state);
        }
    }
}
