namespace Plumefrolic;

/// <summary>The courses as shown in profiles and rooms.</summary>
public sealed class CCourseProfile : Singleton<CCourseProfile>
{
    readonly OrderedDictionary<int, CCourseProfileData> m_courseProfileDictionary = [];

    protected override void OnInstance()
    {
        foreach (CCourseProfileData row in BinaryParser.StartLoadData<CCourseProfileData>("PROFILE_COURSE_TABLE_data"))
            m_courseProfileDictionary.TryAdd(row.mIndex, row);
    }

    public CCourseProfileData? GetCourseProfileByIDX(int index) => m_courseProfileDictionary.GetValueOrDefault(index);

    public IReadOnlyDictionary<int, CCourseProfileData> GetAllCourseProfile() => m_courseProfileDictionary;

    /// <summary>The courses that have holes.</summary>
    public IEnumerable<CCourseProfileData> PlayableCourses => m_courseProfileDictionary.Values.Where(static course => course.HasTee(1));
}
