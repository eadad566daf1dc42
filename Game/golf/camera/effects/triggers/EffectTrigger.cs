namespace Q4.effect;

/// <summary>
/// Activates the effect makers below it at the right moment. It hides itself on creation, so that they are inactive until then.
/// </summary>
public abstract class EffectTrigger<T> : SingletonMono<T> where T : EffectTrigger<T>
{
    readonly Dictionary<(string Path, string Name), SceneObject?> makers = [];

    protected static EffectDirector Director => EffectDirector.Instance!;

    /// <summary>Finds makers by their original path below this trigger, even if they have been moved.</summary>
    /// <param name="name">The last part of the path, if it is given separately.</param>
    protected SceneObject? Find(string path, string name = "")
    {
        if (!makers.TryGetValue((path, name), out SceneObject? found))
            makers[(path, name)] = found = Object.FindChild(name.Length > 0 ? $"{path}/{name}" : path);
        return found;
    }

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        Object.Active = false;
    }
}
