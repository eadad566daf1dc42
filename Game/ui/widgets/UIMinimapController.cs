namespace Plumefrolic;

/// <summary>
/// Shows the map of a hole with the current tee. Its child objects are named after the courses, and contain one object per hole, which
/// contains one per tee.
/// </summary>
public sealed class UIMinimapController : Component
{
    public Image miniMapImage;

    readonly Dictionary<string, Transform> courseObjectContainer = [];
    Transform? selectedCourse;
    (string Map, string Course, int Hole, int Tee) shownHole = ("", "", 0, 0);

    protected override void OnCreated()
    {
        foreach (Transform course in Transform.Children)
        {
            course.Object.Active = false;
            courseObjectContainer[course.Object.Name] = course;
        }
    }

    /// <summary>Creates the map of a hole in a rectangle.</summary>
    public static void ShowHole(UIRect parentRect, Hole hole)
    {
        SceneObject? mapObject = CEngine.ShowPrefabUI(parentRect, "UI_MINIMAP", PathData.UI_PREFAB_PATH, setactive: true);
        if (mapObject?.Get<UIMinimapController>() is not { } map) return;
        map.Transform.LocalScale = new System.Numerics.Vector3(parentRect.Size.X / map.Rect.Size.X);
        map.SetCourseInfo(hole.mMiniMapImg, hole.mSceneName[..3], hole.mHoleNumber, hole.mTee);
    }

    /// <summary>The hole and the tee are counted from 1.</summary>
    public void SetCourseInfo(string miniMapName, string courseName, int holeIndex, int tIndex)
    {
        if (!courseObjectContainer.TryGetValue(courseName, out Transform? course)
            || shownHole == (miniMapName, courseName, holeIndex, tIndex))
            return;
        shownHole = (miniMapName, courseName, holeIndex, tIndex);
        if (selectedCourse is not null) selectedCourse.Object.Active = false;
        selectedCourse = course;
        UIUtil.ChangeSprite(PathData.IMAGE_MINIMAP_PATH, miniMapName, miniMapImage);
        course.Object.Active = true;
        if (ShowOnly(course, holeIndex) is { } hole) ShowOnly(hole, tIndex);
    }

    static Transform? ShowOnly(Transform parent, int number)
    {
        for (int i = 0; i < parent.ChildCount; i++) parent.Child(i).Object.Active = i == number - 1;
        return number >= 1 && number <= parent.ChildCount ? parent.Child(number - 1) : null;
    }
}
