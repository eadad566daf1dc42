using Engine;
using Q4;

namespace Plumefrolic.Tests;

public sealed class MapTests : WidgetTest
{
    [Fact]
    public void Every_hole_has_a_map_that_marks_the_tee_in_play_and_the_flag()
    {
        SceneObject map = ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_MINIMAP")!.Create(MainCanvas);
        UIMinimapController controller = map.Get<UIMinimapController>()!;
        foreach (Hole hole in CCourseData.Instance.GetAllCourseData().Values)
        {
            string course = hole.mSceneName[..3];
            controller.SetCourseInfo(hole.mMiniMapImg, course, hole.mHoleNumber, hole.mTee);

            Assert.Equal(hole.mMiniMapImg, controller.miniMapImage.VisibleSprite?.Name);
            Transform teeMark = Assert.Single(map.GetAllInChildren<Leaf>()).Transform;
            Assert.Equal((hole.mSceneName[3..], $"T{hole.mTee}"), (teeMark.Parent!.Object.Name, teeMark.Object.Name));
            Assert.Equal("map-flag", Assert.Single(teeMark.Object.GetAllInChildren<Image>()).VisibleSprite?.Name);
        }
    }
}
