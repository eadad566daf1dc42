namespace Q4;

/// <summary>The stored courses, each loaded on first use. The returned data is shared and must not be changed.</summary>
public sealed class CourseCollisionDataManager : Singleton<CourseCollisionDataManager>
{
    const string Folder = "Bundle/Default/COURSE_COLLISION_DATA_BUNDLE/";

    readonly Dictionary<string, CourseCollisionData> m_CourseDatas = [];
    readonly Dictionary<string, CameraData> m_CameraData = [];

    public static string GetFullPath(string sceneName, bool IsCameraData) =>
        $"{Folder}{sceneName}{(IsCameraData ? "_CameraData" : "")}.bytes";

    /// <returns>Null if the hole isn't stored, or its format is unknown.</returns>
    public CourseCollisionData? GetCourseData(string sceneName) =>
        Load(m_CourseDatas, sceneName, GetFullPath(sceneName, IsCameraData: false));

    public CameraData? LoadCameraData(string sceneName) => Load(m_CameraData, sceneName, GetFullPath(sceneName, IsCameraData: true));

    static T? Load<T>(Dictionary<string, T> cache, string sceneName, string path) where T : class, new()
    {
        if (!cache.TryGetValue(sceneName, out T? record) && (record = LocalSaveManager.LoadCustomResource<T>(path)) is not null)
            cache[sceneName] = record;
        return record;
    }
}
