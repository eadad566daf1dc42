namespace Plumefrolic;

/// <content>Templates of the UI, placed by name.</content>
public sealed partial class CEngine
{
    /// <summary>Finds the object that a template created below a parent, or creates it, and puts it in front of its siblings.</summary>
    /// <returns>Null if there is no such template.</returns>
    public static SceneObject? ShowPrefabUI(Transform parent, string name, string path, bool setactive)
    {
        SceneObject? placed = parent.Object.Child(name);
        if (placed is null)
        {
            placed = ResourceLoader.LoadPrefab(path + name)?.Make(parent, active: false);
            if (placed is null) return null;
            placed.Name = name;
        }
        placed.Transform.MoveToFront();
        placed.Active = true;
        if (!setactive) placed.Active = false;
        return placed;
    }

    /// <summary>The template for the entries in rows of rewards.</summary>
    public static Template? GetRewardUIButton() => ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_RewardButton");
}
