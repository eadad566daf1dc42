namespace Q4.effect;

/// <summary>Knows when which makers below it are to wake. Until then all of them sleep, for it hides itself as soon as it is there.</summary>
public abstract class EffectTrigger<T> : SingletonMono<T> where T : EffectTrigger<T>
{
    readonly Dictionary<string, SceneObject?> makers = [];

    protected static EffectDirector Director => EffectDirector.Instance!;

    /// <summary>Makers by their path below this trigger, wherever they are at the moment.</summary>
    protected SceneObject? Find(string path)
    {
        if (!makers.TryGetValue(path, out SceneObject? found)) makers[path] = found = Object.Child(path);
        return found;
    }

    protected override void OnCreated()
    {
        m_DontDestroy = false;
        base.OnCreated();
        Object.Active = false;
    }
}
