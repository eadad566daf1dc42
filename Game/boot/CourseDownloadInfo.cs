namespace Plumefrolic;

/// <summary>What a course is still waiting for.</summary>
public sealed class CourseDownloadInfo(IEnumerable<string> courseList)
{
    readonly List<string> restCourseList = [.. courseList];

    public IReadOnlyList<string> Rest => restCourseList;

    /// <summary>Returns whether the bundle was still missing.</summary>
    public bool Remove(string bundle) => restCourseList.Remove(bundle);
}
