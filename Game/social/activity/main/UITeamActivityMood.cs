namespace Plumefrolic;

/// <summary>Shows the moods of golfers at work, one after the other.</summary>
public sealed class UITeamActivityMood : Component
{
    const float EmoticonPlayTime = 2f;

    public eCAMPUS_PLACE m_Place;
    public SceneObject m_emoticonObject;
    public Image m_Picture;

    float left;

    protected override void OnFrame()
    {
        if ((left -= Clock.RealDelta) > 0f) return;
        left = EmoticonPlayTime;
        string picture = Find();
        m_emoticonObject.Active = picture != "";
        if (picture != "") UIUtil.ShowPicture(picture, m_Picture);
    }

    /// <summary>Empty if nobody works here, or if there is no mood to show.</summary>
    string Find()
    {
        TeamActivityManager campus = Campus;
        if (campus.GetActivityStateInfo(m_Place) is not { ActivityState: not eACTIVITY_STATE.NONE } work) return "";
        eCHAR_TYPE[] golfers = [.. work.Golfers];
        if (golfers.Length == 0) return "";
        eCHAR_TYPE golfer = golfers[RandomSource.Shared.Range(0, golfers.Length)];
        if (campus.GetEmoticonData(golfer, work.ActivityState, work.ActivityRank)?.EmoticonIdList is not { Count: > 0 } moods) return "";
        return Emoticons.GetEmoticon(moods[RandomSource.Shared.Range(0, moods.Count)])?.Picture ?? "";
    }
}
