namespace Plumefrolic;

/// <summary>Shows the moods of golfers at work, one after the other.</summary>
public sealed class UITeamActivityMood : Component
{
    const float EmoticonPlayTime = 2f;

    public eCAMPUS_PLACE m_Place;
    public SceneObject m_emoticonObject;
    public Image m_Picture;

    float timeLeft;

    protected override void OnFrame()
    {
        if ((timeLeft -= Clock.RealDelta) > 0f) return;
        timeLeft = EmoticonPlayTime;
        EmoticonData? mood = ChooseMood();
        m_emoticonObject.Active = mood is not null;
        if (mood is not null) EmoticonMotion.Show(mood, m_Picture);
    }

    /// <summary>Null if nobody works here, or if there is no mood to show.</summary>
    EmoticonData? ChooseMood()
    {
        TeamActivityManager campus = Campus;
        if (campus.GetActivityStateInfo(m_Place) is not { ActivityState: not eACTIVITY_STATE.NONE } stateInfo) return null;
        eCHAR_TYPE[] golfers = [.. stateInfo.Golfers];
        if (golfers.Length == 0) return null;
        eCHAR_TYPE golfer = golfers[RandomSource.Shared.Range(0, golfers.Length)];
        if (campus.GetEmoticonData(golfer, stateInfo.ActivityState, stateInfo.ActivityRank)?.EmoticonIdList is not { Count: > 0 } moods)
            return null;
        return Emoticons.GetEmoticon(moods[RandomSource.Shared.Range(0, moods.Count)]);
    }
}
