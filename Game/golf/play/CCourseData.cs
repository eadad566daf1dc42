namespace Plumefrolic;

/// <summary>All holes of all courses.</summary>
public sealed class CCourseData : Singleton<CCourseData>
{
    const int UnknownPar = 5;

    readonly Dictionary<uint, Hole> m_sCourseDictionary = [];

    protected override void OnInstance()
    {
        foreach (Hole hole in BinaryParser.StartLoadData<Hole>("COURSE_TABLE_data")) m_sCourseDictionary.TryAdd(hole.mID, hole);
    }

    public Hole? GetHoleByID(uint id) => m_sCourseDictionary.GetValueOrDefault(id);

    public int GetHolePar(uint id) => GetHoleByID(id)?.mPar ?? UnknownPar;

    public IReadOnlyDictionary<uint, Hole> GetAllCourseData() => m_sCourseDictionary;
}
