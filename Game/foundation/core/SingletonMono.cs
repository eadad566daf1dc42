namespace Plumefrolic;

/// <summary>
/// Base class of components that exist once. Reading the instance never creates one: it comes with its scene or template.
/// </summary>
public abstract class SingletonMono<T> : Component where T : SingletonMono<T>
{
    static T? ms_Instance;

    /// <summary>Whether the component's object survives scene changes; read when it is created.</summary>
    protected bool m_DontDestroy = true;

    public static T? Instance => ms_Instance;

    protected override void OnCreated()
    {
        ms_Instance = (T)this;
        if (m_DontDestroy) DontDestroyOnLoadManager.DontDestroyOnLoad(Object);
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(ms_Instance, this)) ms_Instance = null;
    }
}
