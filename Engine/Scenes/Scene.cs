/*
 * Holds the top-level objects of a scene and keeps the Scene reference of each object below them
 * in step when a root is added.
 */
namespace Engine;

/// <summary>A set of objects that come and go together.</summary>
public sealed class Scene
{
    readonly List<SceneObject> roots = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }

    public IReadOnlyList<SceneObject> Roots => roots;

    internal void AddRoot(SceneObject root)
    {
        // A child that becomes a root already has this Scene, so the list must be checked too.
        if (ReferenceEquals(root.Scene, this) && roots.Contains(root)) return;
        root.Scene?.RemoveRoot(root);
        SetScene(root);
        roots.Add(root);
    }

    void SetScene(SceneObject node)
    {
        node.Scene = this;
        foreach (Transform child in node.Transform.Children) SetScene(child.Object);
    }

    internal void RemoveRoot(SceneObject root) => roots.Remove(root);

    internal void Unload()
    {
        while (roots.Count > 0) roots[^1].Destroy();
    }
}
