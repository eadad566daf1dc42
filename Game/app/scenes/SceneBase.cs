namespace Plumefrolic;

/// <summary>
/// A scene of the game: its logic is here, its objects are in an engine scene. It is entered twice: immediately as a state, and again when
/// its engine scene is loaded.
/// </summary>
public abstract class SceneBase(string sceneName) : State
{
    SceneBase? prevScene;

    /// <summary>Called once, after the next time that the scene is entered with all its objects.</summary>
    public Action? mLoadedCallBack;

    /// <summary>Whether the engine scene is there. Until then the scene gets no steps and no packets.</summary>
    public bool IsLoadCompleted { get; private set; }

    /// <summary>The name of the engine scene; null for a scene without one.</summary>
    public virtual string? SceneResourceName => sceneName;

    public virtual bool IsEnableNetworkUpdate() => IsLoadCompleted;

    public override void OnEnter(State? oldState)
    {
        if (SceneResourceName is not { } resource) return;
        if (oldState is SceneBase oldScene) prevScene = oldScene;
        Scenes.Loaded += SceneLoaded;
        LogManager.Instance.StartTimeLog($"Load {resource}");
        CUtil.BeginLoadingTime(resource);
        Scenes.Load(resource);
    }

    public override void OnExit(State? newState)
    {
        IsLoadCompleted = false;
        Scenes.Loaded -= SceneLoaded;
        OnExit(newState as SceneBase);
    }

    void SceneLoaded(Scene scene, bool isOnTop)
    {
        if (isOnTop || scene.Name != SceneResourceName) return;
        Scenes.Loaded -= SceneLoaded;
        IsLoadCompleted = true;
        CUtil.EndLoadingTime(scene.Name);
        if (prevScene is null) return; // the program's very first scene
        OnEnter(prevScene);
        Action? callback = mLoadedCallBack;
        mLoadedCallBack = null;
        callback?.Invoke();
        LogManager.Instance.EndTimeLogAndPrint($"Enter {scene.Name}");
    }

    public sealed override void UpdateTime(float deltatime)
    {
        if (IsLoadCompleted) SceneUpdateTime(deltatime);
    }

    public sealed override void LateUpdateTime(float deltatime)
    {
        if (IsLoadCompleted) SceneLateUpdateTime(deltatime);
    }

    /// <summary>Called when the scene is entered with all its objects.</summary>
    protected virtual void OnEnter(SceneBase oldScene) => UIManager.Instance?.RemoveAllBlockReason();

    protected virtual void OnExit(SceneBase? newScene) { }

    protected virtual void SceneUpdateTime(float deltatime) { }

    protected virtual void SceneLateUpdateTime(float deltatime) { }

    /// <param name="sendFailedType">The request that couldn't be sent; -1 if the connection closed by itself.</param>
    public virtual void onNetworkClose(SESSION_TYPE type, int sendFailedType) { }

    public virtual void onNetworkConnected(SESSION_TYPE type, bool bSuccess) { }

    /// <summary>Called when the network is available again after an interruption.</summary>
    public virtual void NetworkNotReachable() { }
}
