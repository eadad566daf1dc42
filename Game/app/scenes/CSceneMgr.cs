namespace Plumefrolic;

/// <summary>Moves the game between its scenes, each known by its class name.</summary>
public sealed class CSceneMgr : StateMgr
{
    static CSceneMgr? instance;

    readonly Dictionary<string, SceneAddtiveBase> m_AddtiveScene = [];
    SceneAddtiveBase? m_addtiveSceneBase;
    string m_tNextScene = "";

    CSceneMgr()
    {
        Init();
        Scenes.Loaded += OnSceneLoaded;
        Scenes.Unloaded += OnSceneUnloaded;
    }

    public static CSceneMgr Instance => instance ??= new CSceneMgr();

    /// <summary>Lets a test begin with no scene.</summary>
    public static void Delete()
    {
        if (instance is null) return;
        Scenes.Loaded -= instance.OnSceneLoaded;
        Scenes.Unloaded -= instance.OnSceneUnloaded;
        instance.ChangeState((State?)null);
        instance = null;
    }

    /// <summary>The shortest time that a loading screen stays up, in seconds.</summary>
    public float minLoadingTime { get; } = 2f;

    /// <summary>When the loading screen came up, in real seconds since the start.</summary>
    public double StartLoadingTime { get; set; } = double.NegativeInfinity;

    /// <summary>How long the loading screen still has to stay, so that its tip can be read.</summary>
    public float LoadingTimeLeft => MathF.Max(0f, minLoadingTime - (float)(Clock.RealTime - StartLoadingTime));

    public SceneBase? CurrentScene => GetState() as SceneBase;

    void Init()
    {
        AddState(new SceneGameTitle(), false);
        AddState(new SceneMainGame(), false);
        AddState(new SceneDemo(), false);
        AddState(new SceneLoading(), false);
        AddState(new SceneOpening(), false);
        AddState(new SceneLogin(), false);
        AddState(new SceneLeaderSelect(), false);
        AddAddtiveScene(new SceneGachaDirection());
    }

    /// <param name="nextSceneName">The scene after a loading scene.</param>
    public void LoadScene(string sceneName, string nextSceneName = "")
    {
        m_tNextScene = nextSceneName;
        ChangeState(sceneName);
    }

    public void LoadSceneNextLoading() => ChangeState(m_tNextScene);

    public string GetNextScene() => m_tNextScene;

    public bool IsNextSceneMainGame() => m_tNextScene == nameof(SceneMainGame);

    public bool IsSceneMainGame() => CurrentScene is SceneMainGame;

    public bool IsSceneDemo() => CurrentScene is SceneDemo;

    public override void UpdateTime(float deltatime)
    {
        base.UpdateTime(deltatime);
        if (m_addtiveSceneBase is { IsLoadedComplete: true }) m_addtiveSceneBase.OnUpdateTime(deltatime);
    }

    public void AddAddtiveScene(SceneAddtiveBase scene) => m_AddtiveScene.TryAdd(scene.GetType().Name, scene);

    public T? GetAddtiveBase<T>(string sceneName) where T : SceneAddtiveBase => m_AddtiveScene.GetValueOrDefault(sceneName) as T;

    /// <summary>Loads an additive scene on top of the current one, which goes on running.</summary>
    public void LoadSceneAddtive(string sceneName)
    {
        if (!m_AddtiveScene.TryGetValue(sceneName, out SceneAddtiveBase? scene)) return;
        m_addtiveSceneBase = scene;
        scene.PreScene = Scenes.Active;
        Scenes.Load(scene.SceneResourceName, isOnTop: true);
    }

    public void UnloadScene(string sceneName)
    {
        if (m_AddtiveScene.GetValueOrDefault(sceneName) is { IsLoadedComplete: true } scene) Scenes.Unload(scene.SceneResourceName);
    }

    /// <summary>Saves the settings with every scene, so that a killed program loses little.</summary>
    void OnSceneLoaded(Scene scene, bool isOnTop)
    {
        Settings.Current.Save();
        FindAddtiveScene(scene)?.OnEnter();
    }

    void OnSceneUnloaded(Scene scene) => FindAddtiveScene(scene)?.OnExit();

    SceneAddtiveBase? FindAddtiveScene(Scene scene) =>
        m_AddtiveScene.Values.FirstOrDefault(addtive => addtive.SceneResourceName == scene.Name);
}
