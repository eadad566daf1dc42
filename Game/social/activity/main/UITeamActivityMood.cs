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
        string picture = ChoosePicture();
        m_emoticonObject.Active = picture != "";
        if (picture != "") UIUtil.ShowPicture(picture, m_Picture);
    }

    /// <summary>Empty if nobody works here, or if there is no mood to show.</summary>
    string ChoosePicture()
    {
        TeamActivityManager campus = Campus;
        if (campus.GetActivityStateInfo(m_Place) is not { ActivityState: not eACTIVITY_STATE.NONE } stateInfo) return "";
        eCHAR_TYPE[] golfers = [.. stateInfo.Golfers];
        if (golfers.Length == 0) return "";
        eCHAR_TYPE golfer = golfers[RandomSource.Shared.Range(0, golfers.Length)];
        if (campus.GetEmoticonData(golfer, stateInfo.ActivityState, stateInfo.ActivityRank)?.EmoticonIdList is not { Count: > 0 } moods)
            return "";
        return Emoticons.GetEmoticon(moods[RandomSource.Shared.Range(0, moods.Count)])?.Picture ?? "";
    }
}
