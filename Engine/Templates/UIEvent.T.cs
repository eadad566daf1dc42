namespace Engine;

/// <summary>An event with a value, which a method that is bound without an argument may take.</summary>
public sealed class UIEvent<T> : UIEvent
{
    event Action<T>? ValueListeners;

    public void Add(Action<T> listener) => ValueListeners += listener;

    public void Remove(Action<T> listener) => ValueListeners -= listener;

    public override void Clear()
    {
        base.Clear();
        ValueListeners = null;
    }

    public void Raise(T value)
    {
        Raise([value]);
        ValueListeners?.Invoke(value);
    }
}
