namespace Plumefrolic;

/// <summary>A course to choose in a profile.</summary>
/// <param name="Course">Null for all courses together.</param>
public sealed record ProfileCourse(CCourseProfileData? Course, bool IsChosen, Action<CCourseProfileData?> OnPicked);
