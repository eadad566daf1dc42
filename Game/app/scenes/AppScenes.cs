namespace Plumefrolic;

/// <summary>The engine scenes that aren't holes: what stands in them comes from templates, if there are any.</summary>
public static class AppScenes
{
    /// <summary>The very first scene, which brings the program's root objects to life.</summary>
    public const string Title = "Title";

    /// <summary>What fills the scene, or null if it is another kind.</summary>
    public static Action? Find(string name) => name switch
    {
        Title => MakeRoots,
        "GameTitle" or "Login" or "LeaderSelect" or "Loading" or "Demo" => static () => { },
        _ => null,
    };

    static void MakeRoots()
    {
        CTextData.Instance.Parse();
        new SceneObject(nameof(CEngine)).Add<CEngine>();
        new SceneObject(nameof(Vexa)).Add<Vexa>().Init();
        ResourceLoader.LoadPrefab(PathData.UI_PREFAB_PATH + "UIRoot")?.Make();
        SceneObject rest = new(nameof(TitleObject));
        rest.Add<SoundManagerChecker>();
        rest.Add<UIBackground>();
        rest.Add<LogReportManager>();
        rest.Add<TitleObject>();
    }
}
