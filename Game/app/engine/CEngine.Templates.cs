namespace Plumefrolic;

/// <content>Templates of the UI, placed by name.</content>
public sealed partial class CEngine
{
    /// <summary>Finds the object again that a template made below a parent, or makes it, and puts it before all others there.</summary>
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

    /// <summary>What rows of rewards are made of.</summary>
    public static Template? GetRewardUIButton() => ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_RewardButton");
}
