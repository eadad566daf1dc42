namespace Plumefrolic;

/// <content>Templates of the UI, placed by name.</content>
public sealed partial class CEngine
{
    /// <summary>Finds the object that a template created below a parent, or creates it, and puts it in front of its siblings.</summary>
    /// <returns>Null if there is no such template.</returns>
    public static SceneObject? ShowPrefabUI(Transform parent, string name, string path, bool setactive)
    {
        SceneObject? uiObject = parent.Object.FindChild(name);
        if (uiObject is null)
        {
            uiObject = ResourceLoader.LoadPrefab(path + name)?.Create(parent, active: false);
            if (uiObject is null) return null;
            uiObject.Name = name;
        }
        uiObject.Transform.MoveToFront();
        uiObject.Active = true;
        if (!setactive) uiObject.Active = false;
        return uiObject;
    }

    /// <summary>The template for the entries in rows of rewards.</summary>
    public static Template? GetRewardUIButton() => ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_RewardButton");
}
