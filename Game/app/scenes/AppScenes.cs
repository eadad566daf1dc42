namespace Plumefrolic;

/// <summary>The engine scenes that aren't holes: what stands in them comes from templates, if there are any.</summary>
public static class AppScenes
{
    /// <summary>Where the program starts: the content is brought up to date before the game begins.</summary>
    public const string Patch = "Patch";

    /// <summary>Where the game begins.</summary>
    public const string Title = "Title";

    /// <summary>Where the program ends up if it can't write to its folder.</summary>
    public const string WriteFault = "WriteFault";

    /// <summary>What fills the scene, or null if it is another kind.</summary>
    public static Action? Find(string name) => name switch
    {
        Patch => OpenPatch,
        Title => Begin,
        WriteFault => TellOfWriteFault,
        "GameTitle" or "Opening" or "Login" or "LeaderSelect" or "Loading" or "Demo" => FillNothing,
        _ => null,
    };

    /// <summary>For scenes that others fill.</summary>
    static void FillNothing()
    {
    }

    static void OpenPatch()
    {
        MakeRoots();
        if (ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_Patch") is { } screen) screen.Make();
        else Scenes.Load(Title);
    }

    static void TellOfWriteFault()
    {
        CTextData.Instance.Parse();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")?.Make();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UI_WriteFault")?.Make();
        UIWindowManager.Instance?.ShowMessagePopup(CTextData.GetTextFormat("WRITE_FAULT", WriteFaults.Take() ?? AppFolders.Data),
            CTextData.GetText("PATCH_TRY_AGAIN"), CEngine.RestartApp);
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
        rest.Add<WriteFaultNotice>();
        if (Cheat.IsAllowed) rest.Add<Cheat>();
    }
}
