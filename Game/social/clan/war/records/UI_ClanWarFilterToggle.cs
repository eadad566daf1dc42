namespace Plumefrolic;

/// <summary>Chooses whether one kind of holes counts, or all of them.</summary>
public sealed class UI_ClanWarFilterToggle : Component
{
    public HoleFilter m_Kind;

    /// <summary>Negative for all.</summary>
    public int m_Value = -1;

    Q4Toggle Toggle => field ??= Object.Get<Q4Toggle>()!;

    public bool IsForAll => m_Value < 0;

    public bool IsOn { set => Toggle.SetQuietly(value); }

    public Action<UI_ClanWarFilterToggle, bool>? Changed { get; set; }

    protected override void OnCreated() => Toggle.Changed.Add(isOn => Changed?.Invoke(this, isOn));
}
