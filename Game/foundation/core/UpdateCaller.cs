namespace Plumefrolic;

/// <summary>Calls back once per frame for code that isn't a component.</summary>
public sealed class UpdateCaller : SingletonMono<UpdateCaller>
{
    /// <summary>Replaced on every change, so that callbacks may add and remove others.</summary>
    Action[] callbacks = [];

    public static void AddUpdateCallback(Action callback)
    {
        UpdateCaller host = Instance ?? CreateHost();
        host.callbacks = [.. host.callbacks, callback];
    }

    /// <summary>Removes the callback's latest registration.</summary>
    public static void RemoveUpdateCallback(Action callback)
    {
        if (Instance is not { } host) return;
        int last = Array.LastIndexOf(host.callbacks, callback);
        if (last >= 0) host.callbacks = [.. host.callbacks[..last], .. host.callbacks[(last + 1)..]];
    }

    /// <summary>The host survives scene changes without being listed, because nothing may remove it.</summary>
    static UpdateCaller CreateHost()
    {
        var hostObject = new SceneObject(nameof(UpdateCaller));
        var host = hostObject.Add<UpdateCaller>();
        DontDestroyOnLoadManager.RemoveObject(hostObject);
        return host;
    }

    protected override void OnFrame()
    {
        foreach (Action callback in callbacks) Guard.Run(callback, static callback => callback());
    }
}
