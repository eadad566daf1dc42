namespace Plumefrolic;

/// <summary>Base of the managers that exist once in the program and are made when somebody first asks for them.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static T? mInstance;

    public static T Instance
    {
        get
        {
            if (mInstance is { } made) return made;
            mInstance = new T();
            Singletons.Register(Delete);
            mInstance.OnInstance();
            return mInstance;
        }
    }

    /// <summary>Forgets the manager with all it knows; the next use makes a fresh one.</summary>
    public static void Delete() => mInstance = null;

    /// <summary>Runs once, right after the first use has made the manager: it may already ask for <see cref="Instance"/>.</summary>
    protected virtual void OnInstance() { }
}
