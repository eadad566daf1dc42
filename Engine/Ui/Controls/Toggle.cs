namespace Engine;

/// <summary>A switch with two looks. In a group, one switches the others off.</summary>
public class Toggle : Selectable, IPointerClick
{
    bool isOn;
    bool isCreated;
    ToggleGroup? group;

    public UIEvent<bool> Changed { get; set; } = new();

    /// <summary>Shown while the toggle is on.</summary>
    [Optional] public SceneObject? OnLook { get; set; }

    /// <summary>Shown while the toggle is off.</summary>
    [Optional] public SceneObject? OffLook { get; set; }

    /// <summary>Called whenever the appearance follows the switch, even if no event is raised.</summary>
    public Action<bool>? AppearanceUpdated { get; set; }

    [Optional]
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Leave(this);
            group = value;
            if (Running) group?.Join(this);
        }
    }

    public bool IsOn { get => isOn; set => Set(value, notify: true); }

    /// <summary>Changes the switch without raising the event.</summary>
    public void SetQuietly(bool on) => Set(on, notify: false);

    protected override void OnCreated()
    {
        base.OnCreated();
        isCreated = true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        group?.Join(this);
        Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        group?.Leave(this);
    }

    /// <summary>Before its creation, the toggle only stores its state, because listeners may not be ready.</summary>
    void Set(bool on, bool notify)
    {
        if (!isCreated)
        {
            isOn = on;
            return;
        }
        if (on == isOn || !on && group is { Running: true } && !group.CanTurnOff(this)) return;
        isOn = on;
        Show();
        if (on) group?.TurnOthersOff(this, notify);
        if (notify) Changed.Raise(on);
    }

    void Show()
    {
        if (OnLook is not null) OnLook.Active = isOn;
        if (OffLook is not null) OffLook.Active = !isOn;
        AppearanceUpdated?.Invoke(isOn);
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (Usable) IsOn = !IsOn;
    }
}
