namespace Q4.effect;

/// <summary>
/// Knows when which makers below it are to wake. Until then all of them sleep, for it hides itself as soon as it is there.
/// </summary>
public abstract class EffectTrigger<T> : SingletonMono<T> where T : EffectTrigger<T>
{
    readonly Dictionary<(string Path, string Name), SceneObject?> makers = [];

    protected static EffectDirector Director => EffectDirector.Instance!;

    /// <summary>Makers by their path below this trigger, wherever they are at the moment.</summary>
    /// <param name="name">The last part of a path that comes in two.</param>
    protected SceneObject? Find(string path, string name = "")
    {
        if (!makers.TryGetValue((path, name), out SceneObject? found))
            makers[(path, name)] = found = Object.Child(name.Length > 0 ? $"{path}/{name}" : path);
        return found;
    }

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        Object.Active = false;
    }
}
