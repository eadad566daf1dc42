using System.Globalization;

namespace Plumefrolic;

/// <summary>A course in a room: the chosen one, or one to choose from. Without a profile it stands for any course.</summary>
public sealed class UI_FriendlyMatchCourse : InfinityCell<RoomCourse>
{
    public Image mImgCourse;
    public SceneObject m_AnyCourse;
    public Q4Text mCourseName;
    public Q4Text mDistance;
    [Optional] public SceneObject? m_Chosen;

    RoomCourse course;

    protected override void Show(RoomCourse entry)
    {
        course = entry;
        Object.Name = $"Course{entry.Index}";
        m_Chosen?.Active = entry.IsChosen;
        ShowCourse(entry.Index);
        SetDistance(entry.Index, entry.Tee);
    }

    void ShowCourse(int index)
    {
        CCourseProfileData? profile = CCourseProfile.Instance.GetCourseProfileByIDX(index);
        m_AnyCourse.Active = profile is null;
        mCourseName.TextKey = profile?.courseNameLocalTxt ?? "ROOM_ANY_COURSE";
        if (profile is not null) UIUtil.ChangeSprite(PathData.IMAGE_COMMON_CARD_COURSE_PATH, profile.bgImgTxt, mImgCourse);
    }

    /// <summary>How far the first hole goes from a tee.</summary>
    void SetDistance(int index, int tee)
    {
        string holeId = $"{CCourseProfile.Instance.GetCourseProfileByIDX(index)?.courseIdx}{1:00}{tee:00}";
        mDistance.text = CCourseData.Instance.GetHoleByID(uint.Parse(holeId, CultureInfo.InvariantCulture)) is { } firstHole
            ? DistanceUnits.GetDistanceString(firstHole.mDistance) : "";
    }

    /// <summary>Shows a room's settings.</summary>
    public void SetData(FriendlyMatchOption option)
    {
        ShowCourse(option.courseIdx);
        mDistance.text =
            CTextData.GetTextFormat("ROOM_ROUND", option.playHoleCnt, option.teeCnt, CTextData.GetText($"ROOM_WIND_{option.windSpeed}"));
    }

    public void OnClick() => course.Picked(course.Index);
}
