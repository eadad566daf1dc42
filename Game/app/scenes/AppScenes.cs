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
        Title => OpenTitle,
        WriteFault => ShowWriteFault,
        "GameTitle" or "Opening" or "Login" or "LeaderSelect" or "Loading" or "Demo" => DoNothing,
        _ => null,
    };

    /// <summary>For scenes that other code fills.</summary>
    static void DoNothing()
    {
    }

    static void OpenPatch()
    {
        CreatePersistentObjects();
        if (ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Patch") is { } screen) screen.Create();
        else Scenes.Load(Title);
    }

    static void ShowWriteFault()
    {
        CTextData.Instance.Parse();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")?.Create();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_WriteFault")?.Create();
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("WRITE_FAULT", WriteFaults.TakeFaultyFolder()
            ?? AppFolders.Data),
            CTextData.GetText("PATCH_TRY_AGAIN"), CEngine.RestartApp);
    }

    static void OpenTitle()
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
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")?.Create();
        SceneObject services = new("Services");
        services.Add<SoundManagerChecker>();
        services.Add<UIBackground>();
        services.Add<LogReportManager>();
        services.Add<WriteFaultNotice>();
        if (Cheat.IsAllowed) services.Add<Cheat>();
    }
}
