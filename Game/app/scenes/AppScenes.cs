namespace Plumefrolic;

/// <summary>The engine scenes that aren't holes. Their objects come from templates, if they have any.</summary>
public static class AppScenes
{
    /// <summary>The first scene, which updates the content before the game begins.</summary>
    public const string Patch = "Patch";

    /// <summary>The scene in which the game begins.</summary>
    public const string Title = "Title";

    /// <summary>The scene that is shown if the program can't write to its folder.</summary>
    public const string WriteFault = "WriteFault";

    /// <summary>The action that fills the scene; null for other kinds of scenes.</summary>
    public static Action? Find(string name) => name switch
    {
        Patch => OpenPatch,
        Title => Begin,
        WriteFault => ShowWriteFault,
        "GameTitle" or "Opening" or "Login" or "LeaderSelect" or "Loading" or "Demo" => FillNothing,
        _ => null,
    };

    /// <summary>For scenes that other code fills.</summary>
    static void FillNothing()
    {
    }

    static void OpenPatch()
    {
        CreatePersistentObjects();
        if (ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Patch") is { } screen) screen.Make();
        else Scenes.Load(Title);
    }

    static void ShowWriteFault()
    {
        CTextData.Instance.Parse();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")?.Make();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_WriteFault")?.Make();
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("WRITE_FAULT", WriteFaults.Take() ?? AppFolders.Data),
            CTextData.GetText("PATCH_TRY_AGAIN"), CEngine.RestartApp);
    }

    static void Begin()
    {
        if (CEngine.Instance is null) CreatePersistentObjects();
        new SceneObject(nameof(TitleObject)).Add<TitleObject>();
    }

    /// <summary>Creates the objects that exist across all scenes.</summary>
    static void CreatePersistentObjects()
    {
        CTextData.Instance.Parse();
        new SceneObject(nameof(CEngine)).Add<CEngine>();
        new SceneObject(nameof(Vexa)).Add<Vexa>().Init();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")?.Make();
        SceneObject rest = new("Services");
        rest.Add<SoundManagerChecker>();
        rest.Add<UIBackground>();
        rest.Add<LogReportManager>();
        rest.Add<WriteFaultNotice>();
        if (Cheat.IsAllowed) rest.Add<Cheat>();
    }
}
