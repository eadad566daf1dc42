namespace Engine;

/// <summary>Loads scenes by name, alone or on top of the others, and finds what lives in them.</summary>
public static class Scenes
{
    static readonly List<Scene> Present = [];
    static readonly List<SceneLoad> Pending = [];
    static readonly List<Func<string, Action?>> Sources = [];

    /// <summary>The home of everything that outlives scene changes.</summary>
    public static Scene Kept { get; private set; } = new("Persistent");

    /// <summary>New objects go here.</summary>
    public static Scene Active { get; private set; } = Open("Start");

    public static IReadOnlyList<Scene> All => Present;

    public static event Action<Scene, bool>? Loaded;

    public static event Action<Scene>? Unloaded;

    /// <summary>Adds a source of scenes: for a name it knows it returns what fills the scene, else null.</summary>
    public static void AddSource(Func<string, Action?> source) => Sources.Add(source);

    public static SceneLoad Load(string name, bool onTop = false)
    {
        var load = new SceneLoad(name, onTop);
        Pending.Add(load);
        return load;
    }

    public static void Unload(string name)
    {
        if (Present.Find(scene => scene.Name == name) is not { } scene) return;
        Present.Remove(scene);
        scene.Unload();
        if (ReferenceEquals(Active, scene)) Active = Present.Count > 0 ? Present[^1] : Open("Empty");
        Unloaded?.Invoke(scene);
    }

    internal static void Update()
    {
        while (Pending.Count > 0)
        {
            SceneLoad load = Pending[0];
            Pending.RemoveAt(0);
            Enter(load);
        }
    }

    static void Enter(SceneLoad load)
    {
        Action? fill = Find(load.Name, Sources);
        if (fill is null)
        {
            load.Error = $"There is no scene '{load.Name}'.";
            load.Done = true;
            Log.Error(load.Error);
            return;
        }

        List<Scene> left = load.OnTop ? [] : [.. Present];
        Scene before = Active;
        Scene scene = Open(load.Name);
        Active = scene;
        foreach (Scene old in left)
        {
            Present.Remove(old);
            old.Unload();
            Unloaded?.Invoke(old);
        }
        Guard.Run(load.Name, fill);
        if (load.OnTop) Active = before;
        load.Done = true;
        Guard.Run(load.Name, () => Loaded?.Invoke(scene, load.OnTop));
    }

    /// <summary>A name that no source knows may belong to a template.</summary>
    static Action? Find(string name, List<Func<string, Action?>> sources)
    {
        foreach (Func<string, Action?> source in sources)
            if (source(name) is { } fill) return fill;
        string template = $"Scenes/{name}";
        return Assets.Exists<Template>(template) ? () => Assets.Load<Template>(template)?.Make() : null;
    }

    static Scene Open(string name)
    {
        var scene = new Scene(name);
        Present.Add(scene);
        return scene;
    }

    internal static SceneObject? Find(string name)
    {
        bool rootsOnly = name.StartsWith('/');
        if (rootsOnly) name = name[1..];
        for (int i = -1; i < Present.Count; i++)
            foreach (SceneObject root in (i < 0 ? Kept : Present[i]).Roots)
                if (FindInChildren(root, name, rootsOnly) is { } found) return found;
        return null;
    }

    static SceneObject? FindInChildren(SceneObject node, string name, bool rootsOnly)
    {
        if (!node.Active) return null;
        if (node.Name == name) return node;
        if (rootsOnly) return null;
        foreach (Transform child in node.Transform.Children)
            if (FindInChildren(child.Object, name, false) is { } found) return found;
        return null;
    }

    /// <summary>The first active component of a kind in all scenes.</summary>
    public static T? Find<T>(bool hidden = false) where T : class
    {
        for (int i = -1; i < Present.Count; i++)
            foreach (SceneObject root in (i < 0 ? Kept : Present[i]).Roots)
                if (root.GetInChildren<T>(hidden) is { } found) return found;
        return null;
    }

    public static List<T> FindAll<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        for (int i = -1; i < Present.Count; i++)
            foreach (SceneObject root in (i < 0 ? Kept : Present[i]).Roots)
                root.GetAllInChildren(found, hidden);
        return found;
    }

    public static List<SceneObject> FindTagged(string tag)
    {
        var found = new List<SceneObject>();
        foreach (Transform node in FindAll<Transform>())
            if (node.Object.Tag == tag) found.Add(node.Object);
        return found;
    }

    internal static List<Component> AllComponents() => FindAll<Component>(hidden: true);

    internal static void Reset()
    {
        Pending.Clear();
        while (Present.Count > 0)
        {
            Present[^1].Unload();
            Present.RemoveAt(Present.Count - 1);
        }
        Kept.Unload();
        Kept = new Scene("Persistent");
        Active = Open("Start");
    }
}
