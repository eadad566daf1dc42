namespace Plumefrolic;

/// <summary>A scene on top of the current one. It hides the objects of the current one while it runs.</summary>
public abstract class SceneAddtiveBase(string sceneName)
{
    readonly Dictionary<SceneObject, bool> activeStates = [];

    /// <summary>The engine scene below.</summary>
    public Scene? PreScene { get; set; }

    public virtual string SceneResourceName => sceneName;

    protected virtual bool HidesPreScene => true;

    public bool IsLoadedComplete { get; private set; }

    public virtual void OnEnter()
    {
        IsLoadedComplete = true;
        activeStates.Clear();
        if (!HidesPreScene) return;
        SetPreSceneRootObjects();
        OnPreSceneDisable();
    }

    public virtual void OnUpdateTime(float deltaTime) { }

    public virtual void OnExit()
    {
        IsLoadedComplete = false;
        OnPreSceneCachedEnable();
    }

    /// <summary>Remembers which objects of the scene below are active.</summary>
    protected void SetPreSceneRootObjects()
    {
        foreach (SceneObject root in PreScene?.Roots ?? []) activeStates[root] = root.Active;
    }

    protected void OnPreSceneDisable()
    {
        foreach (SceneObject root in activeStates.Keys) root.Active = false;
    }

    protected void OnPreSceneCachedEnable()
    {
        foreach ((SceneObject root, bool wasActive) in activeStates) root.Active = wasActive;
    }
}
