namespace Plumefrolic;

/// <summary>The engine scenes that aren't holes: what stands in them comes from templates, if there are any.</summary>
public static class AppScenes
{
    /// <summary>Where the program starts: the content is brought up to date before the game begins.</summary>
    public const string Patch = "Patch";

    /// <summary>Where the game begins.</summary>
    public const string Title = "Title";

    /// <summary>What fills the scene, or null if it is another kind.</summary>
    public static Action? Find(string name) => name switch
    {
        Patch => OpenPatch,
        Title => Begin,
        "GameTitle" or "Opening" or "Login" or "LeaderSelect" or "Loading" or "Demo" => static () => { }
        ,
        _ => null,
    };

    static void OpenPatch()
    {
        MakeRoots();
        if (ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Patch") is { } screen) screen.Make();
        else Scenes.Load(Title);
    }

    static void Begin()
    {
        if (CEngine.Instance is null) MakeRoots();
        new SceneObject(nameof(TitleObject)).Add<TitleObject>();
    }

    /// <summary>What outlives all scenes.</summary>
    static void MakeRoots()
    {
        CTextData.Instance.Parse();
        new SceneObject(nameof(CEngine)).Add<CEngine>();
        new SceneObject(nameof(Vexa)).Add<Vexa>().Init();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")?.Make();
        SceneObject rest = new("Services");
        rest.Add<SoundManagerChecker>();
        rest.Add<UIBackground>();
        rest.Add<LogReportManager>();
        if (Cheat.IsAllowed) rest.Add<Cheat>();
    }
}
