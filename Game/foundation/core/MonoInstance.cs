namespace Plumefrolic;

/// <summary>Holds one value of a type for an owner type that can't derive from a singleton base.</summary>
public static class MonoInstance<T, U> where T : class, new()
{
    static T? ms_Instance;

    public static T Instance => ms_Instance ??= new T();

    public static void Set(T instance) => ms_Instance = instance;
}
