/*
 * Load only queues a request. Update carries out the queue in order: each load creates a scene,
 * makes it active, unloads the scenes it replaces and then runs the action that fills it, which
 * comes from a registered source or else from a template. The searches go through Persistent first
 * and then through the loaded scenes, oldest first. Persistent is not in the list of loaded
 * scenes, so neither a load nor an unload by name touches it; Reset does empty it.
 */
namespace Engine;

/// <summary>Loads scenes by name, alone or on top of the others, and finds what lives in them.</summary>
public static class Scenes
{
    /// <summary>
    /// Must stay above Active, whose initializer adds a scene to this list: static initializers run
    /// in textual order.
    /// </summary>
    static readonly List<Scene> LoadedScenes = [];
    static readonly List<SceneLoad> PendingLoads = [];
    static readonly List<Func<string, Action?>> Sources = [];

    /// <summary>The home of everything that outlives scene changes.</summary>
    public static Scene Persistent { get; private set; } = new("Persistent");

    /// <summary>New objects go here.</summary>
    public static Scene Active { get; private set; } = CreateScene("Start");

    public static IReadOnlyList<Scene> All => LoadedScenes;

    /// <summary>
    /// The flag is true if the scene was loaded on top of the others.
    /// </summary>
    public static event Action<Scene, bool>? Loaded;

    public static event Action<Scene>? Unloaded;

    /// <summary>Adds a source of scenes: for a name it knows it returns what fills the scene, else null.</summary>
    public static void AddSource(Func<string, Action?> source) => Sources.Add(source);

    public static SceneLoad Load(string name, bool isOnTop = false)
    {
        var load = new SceneLoad(name, isOnTop);
        PendingLoads.Add(load);
        return load;
    }

    public static void Unload(string name)
    {
        if (LoadedScenes.Find(scene => scene.Name == name) is not { } scene) return;
        LoadedScenes.Remove(scene);
        scene.Unload();
        // Active must refer to a loaded scene, so the newest remaining one takes over, or an empty
        // one if none is left.
        if (ReferenceEquals(Active, scene)) Active = LoadedScenes.Count > 0 ? LoadedScenes[^1] : CreateScene("Empty");
        Unloaded?.Invoke(scene);
    }

    internal static void Update()
    {
        while (PendingLoads.Count > 0)
        {
            SceneLoad load = PendingLoads[0];
            PendingLoads.RemoveAt(0);
            PerformLoad(load);
        }
    }

    static void PerformLoad(SceneLoad load)
    {
        Action? fill = Find(load.Name, Sources);
        // This comes before anything is unloaded, so an unknown name leaves the current scenes as
        // they are. Done is set here as well; callers have to look at Error to tell failure from
        // success.
        if (fill is null)
        {
            load.Error = $"There is no scene '{load.Name}'.";
            load.Done = true;
            Log.Error(load.Error);
            return;
        }

        // A copy, because the loop below removes from LoadedScenes, and taken before the new scene
        // joins that list. With A and B loaded, loading C replaces A and B and leaves only C.
        List<Scene> replacedScenes = load.OnTop ? [] : [.. LoadedScenes];
        Scene previousScene = Active;
        Scene scene = CreateScene(load.Name);
        // Set before the fill runs, so that the objects it creates go into the new scene. A load
        // on top gives the role back afterwards.
        Active = scene;
        foreach (Scene old in replacedScenes)
        {
            LoadedScenes.Remove(old);
            old.Unload();
            Unloaded?.Invoke(old);
        }
        Guard.Run(load.Name, fill);
        if (load.OnTop) Active = previousScene;
        load.Done = true;
        Guard.Run(load.Name, () => Loaded?.Invoke(scene, load.OnTop));
    }

    /// <summary>A name that no source knows may belong to a template.</summary>
    static Action? Find(string name, List<Func<string, Action?>> sources)
    {
        // The first source that knows the name wins, in the order they were added.
        foreach (Func<string, Action?> source in sources)
            if (source(name) is { } fill) return fill;
        // Only its existence is checked here; the template is loaded when the action runs, after
        // the replaced scenes are gone.
        string template = $"Scenes/{name}";
        return Assets.Exists<Template>(template) ? () => Assets.Load<Template>(template)?.Create() : null;
    }

    static Scene CreateScene(string name)
    {
        var scene = new Scene(name);
        LoadedScenes.Add(scene);
        return scene;
    }

    internal static SceneObject? Find(string name)
    {
        // A leading slash limits the search to roots: "/Door" finds only a root named Door, "Door"
        // one at any depth.
        bool rootsOnly = name.StartsWith('/');
        if (rootsOnly) name = name[1..];
        // Index -1 stands for the persistent scene, which is not in the list.
        for (int i = -1; i < LoadedScenes.Count; i++)
            foreach (SceneObject root in (i < 0 ? Persistent : LoadedScenes[i]).Roots)
                if (FindInChildren(root, name, rootsOnly) is { } found) return found;
        return null;
    }

    static SceneObject? FindInChildren(SceneObject node, string name, bool rootsOnly)
    {
        // An inactive object hides everything below it from this search, too.
        if (!node.Active) return null;
        if (node.Name == name) return node;
        if (rootsOnly) return null;
        foreach (Transform child in node.Transform.Children)
            if (FindInChildren(child.Object, name, false) is { } found) return found;
        return null;
    }

    /// <summary>The first active component of a kind in all scenes.</summary>
    public static T? Find<T>(bool includeHidden = false) where T : class
    {
        for (int i = -1; i < LoadedScenes.Count; i++)
            foreach (SceneObject root in (i < 0 ? Persistent : LoadedScenes[i]).Roots)
                if (root.GetInChildren<T>(includeHidden) is { } found) return found;
        return null;
    }

    public static List<T> FindAll<T>(bool includeHidden = false) where T : class
    {
        var found = new List<T>();
        for (int i = -1; i < LoadedScenes.Count; i++)
            foreach (SceneObject root in (i < 0 ? Persistent : LoadedScenes[i]).Roots)
                root.GetAllInChildren(found, includeHidden);
        return found;
    }

    public static List<SceneObject> FindTagged(string tag)
    {
        var found = new List<SceneObject>();
        foreach (Transform node in FindAll<Transform>())
            if (node.Object.Tag == tag) found.Add(node.Object);
        return found;
    }

    internal static List<Component> AllComponents() => FindAll<Component>(includeHidden: true);

    /// <summary>
    /// Drops pending loads and all scenes without raising Unloaded; sources and event handlers stay
    /// registered. Persistent becomes a new instance, so a reference kept from before is out of
    /// date.
    /// </summary>
    internal static void Reset()
    {
        PendingLoads.Clear();
        while (LoadedScenes.Count > 0)
        {
            LoadedScenes[^1].Unload();
            LoadedScenes.RemoveAt(LoadedScenes.Count - 1);
        }
        Persistent.Unload();
        Persistent = new Scene("Persistent");
        Active = CreateScene("Start");
    }
}
