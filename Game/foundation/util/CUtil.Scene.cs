using System.Numerics;

namespace Plumefrolic;

/// <content>Layers, objects by name and places on the screen.</content>
public static partial class CUtil
{
    static int UILayers => Layers.Mask("Background", "UI", "3DUI", "GUI");

    static int UIAndPlayerLayers => UILayers | Layers.Mask("Player", "Pet", "TransparentFX", "Shadow");

    public static int GetUICullingMask() => UILayers;

    public static int GetNonUICullingMask() => ~(UILayers | Layers.Mask("Mask"));

    public static int GetUIAndPlayerCullingMask() => UIAndPlayerLayers;

    public static int GetNonUIAndPlayerCullingMask() => ~(UIAndPlayerLayers | Layers.Mask("Mask"));

    /// <summary>Creates an object from a template at its parent's origin; null if there is no such template.</summary>
    public static SceneObject? Instanciate(Transform? parent, string path)
    {
        if (ResourceLoader.LoadPrefab(path)?.Make(parent) is not { } created) return null;
        if (parent is null) return created;
        created.Transform.LocalPosition = Vector3.Zero;
        created.Transform.LocalRotation = Quaternion.Identity;
        return created;
    }

    /// <summary>The path from the root to the first descendant of this name, for use with <see cref="Transform.Find"/>.</summary>
    public static string GetTransformPath(Transform root, string childName)
    {
        if (root.FindDescendant(childName) is not { } found) return childName;
        string path = childName;
        for (Transform? above = found.Parent; above != root && above is not null; above = above.Parent)
            path = $"{above.Object.Name}/{path}";
        return path;
    }

    /// <summary>The first active component of this type on an object of this name, at the root or below.</summary>
    public static T? FindChild<T>(SceneObject root, string name) where T : Component =>
        root.GetAllInChildren<T>().Find(component => component.Object.Name == name);

    /// <summary>All components of this type on objects whose name starts with the given text.</summary>
    public static List<T> FindChildren<T>(SceneObject root, string name) where T : Component =>
        root.GetAllInChildren<T>().FindAll(component => component.Object.Name.StartsWith(name, StringComparison.Ordinal));

    /// <summary>Where the main camera sees a point, in pixels from the upper left corner.</summary>
    public static Vector2 GetScreenPosition(Vector3 world)
    {
        if (Camera.All.Count == 0) return Vector2.Zero;
        Vector3 point = Camera.All[0].WorldToScreen(world);
        return new Vector2(point.X, point.Y);
    }

    /// <summary>Plays the sound of a button. Rounds have their own sound, and so do buttons that close something.</summary>
    public static void ClickSoundHandling(SceneObject? button)
    {
        bool closes = button is not null && button.Name.Contains("CLOSE", StringComparison.OrdinalIgnoreCase);
        string sound = CEngine.Instance?.IsInGameState() == true ? "SE_Play_UI_button01"
            : closes ? "SE_UI_Button_Cancel"
            : "SE_UI_Button_Ok";
        SoundManager.Instance?.PlayGameSE(sound, 1f);
    }
}
