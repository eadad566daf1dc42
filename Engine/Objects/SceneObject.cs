using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// An object in a scene: a name, a position and components that give it its behaviour. A destroyed object equals null, so that references
/// to it can be checked.
/// </summary>
public sealed class SceneObject
{
    readonly List<Component> components = [];
    bool active;
    bool isAwake;

    /// <summary>
    /// Whether its components may still run. Objects that a hook disables while their parent is being hidden still have to be stopped.
    /// </summary>
    bool canRun = true;

    /// <summary>Creates an active object at the root of the active scene.</summary>
    public SceneObject(string name = "") : this(name, active: true, rectangle: false) => Wake();

    SceneObject(string name, bool active, bool rectangle)
    {
        Name = name;
        this.active = active;
        Transform = rectangle ? new UIRect() : new Transform();
        Attach(Transform);
        Scenes.Active.AddRoot(this);
    }

    /// <summary>An object whose hooks wait for <see cref="Wake"/>: templates fill all fields first.</summary>
    internal static SceneObject CreateAsleep(string name, bool active, bool rectangle) => new(name, active, rectangle);

    /// <summary>Creates an active object with a UI rectangle in place of a plain transform.</summary>
    public static SceneObject CreateWithRect(string name, Transform? parent = null)
    {
        var newObject = new SceneObject(name, active: true, rectangle: true);
        if (parent is not null) newObject.Transform.SetParent(parent, keepWorld: false);
        newObject.Wake();
        return newObject;
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>One of the numbers of <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    public UIRect Rect => Transform as UIRect ?? throw new InvalidOperationException($"'{Path}' has no UI rectangle.");

    public Scene Scene { get; internal set; } = null!;

    public bool Destroyed { get; private set; }

    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own switch. It is alive in the scene only while all its parents are active too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed) return;
            bool wasActive = ActiveInScene;
            active = value;
            if (!isAwake) return;
            if (wasActive != ActiveInScene) ApplyActive(!wasActive);
        }
    }

    public bool ActiveInScene
    {
        get
        {
            if (Destroyed) return false;
            for (Transform? node = Transform; node is not null; node = node.Parent)
                if (!node.Object.active || !node.Object.isAwake) return false;
            return true;
        }
    }

    /// <summary>The names from the root to this object, for messages.</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.Object.Path}/{Name}" : Name;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component component)
    {
        Attach(component);
        if (isAwake && ActiveInScene) component.Activate();
        return component;
    }

    internal void Attach(Component component)
    {
        component.Object = this;
        components.Add(component);
    }

    public T? Get<T>() where T : class
    {
        foreach (Component component in components)
            if (component is T found) return found;
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? found) where T : class => (found = Get<T>()) is not null;

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public Component? Get(Type type)
    {
        foreach (Component component in components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    /// <summary>The first in this object and all below it, depth first.</summary>
    public T? GetInChildren<T>(bool includeHidden = false) where T : class
    {
        if (!includeHidden && !ActiveInScene) return null;
        return FindInChildren<T>(includeHidden);
    }

    T? FindInChildren<T>(bool includeHidden) where T : class
    {
        if (Get<T>() is { } component) return component;
        foreach (Transform child in Transform.ChildList)
            if ((includeHidden || child.Object.active) && child.Object.FindInChildren<T>(includeHidden) is { } found) return found;
        return null;
    }

    /// <summary>All in this object and below it, depth first, appended to the caller's list.</summary>
    public void GetAllInChildren<T>(List<T> found, bool includeHidden = false) where T : class
    {
        if (!includeHidden && !active) return;
        foreach (Component component in components)
            if (component is T match) found.Add(match);
        foreach (Transform child in Transform.ChildList) child.Object.GetAllInChildren(found, includeHidden);
    }

    public List<T> GetAllInChildren<T>(bool includeHidden = false) where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, includeHidden);
        return found;
    }

    /// <summary>The first in this object and its parents.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (Transform? node = Transform; node is not null; node = node.Parent)
            if (node.Object.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>A child by its path of names ("Panel/Title"), hidden ones included.</summary>
    public SceneObject? FindChild(string path) => Transform.Find(path)?.Object;

    /// <summary>Keeps the whole tree of this object when scenes change.</summary>
    public void KeepAcrossScenes()
    {
        if (Transform.Parent is not null) Transform.SetParent(null);
        Scenes.Persistent.AddRoot(this);
    }

    /// <summary>A copy with all below it, at the same place below the given parent.</summary>
    public SceneObject Copy(Transform? parent) => ObjectCopier.Copy(this, parent);

    public void Destroy()
    {
        if (Destroyed) return;
        Transform.Detach();
        Scene.RemoveRoot(this);
        MarkDestroyed();
        DestroyTree();
    }

    void MarkDestroyed()
    {
        Destroyed = true;
        foreach (Transform child in Transform.ChildList) child.Object.MarkDestroyed();
    }

    void DestroyTree()
    {
        for (int i = Transform.ChildCount - 1; i >= 0; i--) Transform.Child(i).Object.DestroyTree();
        for (int i = components.Count - 1; i >= 0; i--) components[i].Destroy();
    }

    internal void Remove(Component component)
    {
        component.Destroy();
        components.Remove(component);
    }

    /// <summary>Ends the setup from a template. From now on, the object follows its active switches.</summary>
    internal void Wake()
    {
        MarkAwake();
        if (ActiveInScene) ApplyActive(true);
    }

    void MarkAwake()
    {
        isAwake = true;
        foreach (Transform child in Transform.ChildList) child.Object.MarkAwake();
    }

    /// <summary>All creation hooks of a tree run before any of its enable hooks, so that parts find each other ready.</summary>
    internal void ApplyActive(bool isActive)
    {
        if (isActive)
        {
            CreateTree();
            EnableTree();
        }
        else
        {
            DisableTree();
        }
    }

    void CreateTree()
    {
        for (int i = 0; i < components.Count && !Destroyed; i++) components[i].Create();
        for (int i = 0; i < Transform.ChildCount && !Destroyed; i++)
            if (Transform.Child(i).Object is { active: true, isAwake: true } child) child.CreateTree();
    }

    void EnableTree()
    {
        canRun = true;
        for (int i = 0; i < components.Count && active && !Destroyed; i++) components[i].Activate();
        for (int i = 0; i < Transform.ChildCount && active && !Destroyed; i++)
            if (Transform.Child(i).Object is { active: true, isAwake: true } child) child.EnableTree();
    }

    void DisableTree()
    {
        canRun = false;
        for (int i = 0; i < components.Count; i++) components[i].Deactivate();
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i).Object is { canRun: true } child) child.DisableTree();
    }

    /// <summary>Finds an active object by name in all loaded scenes; "/Name" finds roots only.</summary>
    public static SceneObject? Find(string name) => Scenes.Find(name);

    public static bool operator ==(SceneObject? a, SceneObject? b) =>
        ReferenceEquals(a, b) || (a is null || a.Destroyed) && (b is null || b.Destroyed);

    public static bool operator !=(SceneObject? a, SceneObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => Destroyed ? $"{Name} (destroyed)" : Path;
}
