namespace Plumefrolic;

/// <summary>Base class of managers that exist once and are created on first use.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static T? mInstance;

    public static T Instance
    {
        get
        {
            if (mInstance is { } existing) return existing;
            mInstance = new T();
            Singletons.Register(Delete);
            mInstance.OnInstance();
            return mInstance;
        }
    }

    /// <summary>Discards the manager with all its state; the next use creates a new one.</summary>
    public static void Delete() => mInstance = null;

    /// <summary>Runs once, right after the instance is created, so it can already use <see cref="Instance"/>.</summary>
    protected virtual void OnInstance() { }
}
