namespace Plumefrolic;

/// <summary>Calls back once per frame for code that isn't a component.</summary>
public sealed class UpdateCaller : SingletonMono<UpdateCaller>
{
    Action? m_onUpdate;

    public static void AddUpdateCallback(Action callback)
    {
        UpdateCaller host = Instance ?? CreateHost();
        host.m_onUpdate += callback;
    }

    /// <summary>Removes the callback's latest registration.</summary>
    public static void RemoveUpdateCallback(Action callback)
    {
        if (Instance is { } host) host.m_onUpdate -= callback;
    }

    /// <summary>The host survives scene changes without being listed, because nothing may remove it.</summary>
    static UpdateCaller CreateHost()
    {
        var hostObject = new SceneObject(nameof(UpdateCaller));
        var host = hostObject.Add<UpdateCaller>();
        DontDestroyOnLoadManager.RemoveObject(hostObject);
        return host;
    }

    protected override void OnFrame() => m_onUpdate?.Invoke();
}
