using System.Numerics;

namespace Plumefrolic;

/// <content>Layers, objects by name and places on the screen.</content>
public static partial class CUtil
{
    static int UILayerMask => Layers.Mask("Background", "UI", "3DUI", "GUI");

    static int UIAndPlayerLayerMask => UILayerMask | Layers.Mask("Player", "Pet", "TransparentFX", "Shadow");

    public static int GetUICullingMask() => UILayerMask;

    public static int GetNonUICullingMask() => ~(UILayerMask | Layers.Mask("Mask"));

    public static int GetUIAndPlayerCullingMask() => UIAndPlayerLayerMask;

    public static int GetNonUIAndPlayerCullingMask() => ~(UIAndPlayerLayerMask | Layers.Mask("Mask"));

    /// <summary>Creates an object from a template at its parent's origin; null if there is no such template.</summary>
    public static SceneObject? Instanciate(Transform? parent, string path)
    {
        if (ResourceLoader.LoadPrefab(path)?.Create(parent) is not { } newObject) return null;
        if (parent is null) return newObject;
        newObject.Transform.LocalPosition = Vector3.Zero;
        newObject.Transform.LocalRotation = Quaternion.Identity;
        return newObject;
    }

    /// <summary>The path from the root to the first descendant of this name, for use with <see cref="Transform.Find"/>.</summary>
    public static string GetTransformPath(Transform root, string childName)
    {
        if (root.FindDescendant(childName) is not { } descendant) return childName;
        string path = childName;
        for (Transform? ancestor = descendant.Parent; ancestor != root && ancestor is not null; ancestor = ancestor.Parent)
            path = $"{ancestor.Object.Name}/{path}";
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
        bool isCloseButton = button is not null && button.Name.Contains("CLOSE", StringComparison.OrdinalIgnoreCase);
        string sound = CEngine.Instance?.IsInGameState() == true ? "SE_Play_UI_button01"
            : isCloseButton ? "SE_UI_Button_Cancel"
            : "SE_UI_Button_Ok";
        SoundManager.Instance?.PlayGameSE(sound, 1f);
    }
}
