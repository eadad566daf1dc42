using System.Collections;

namespace Engine;

/// <summary>
/// A piece of behaviour or data on a scene object. Hooks run in this order: fields set from the template, created (at the first
/// activation), enabled, started (before the first frame), then every frame and every late frame; disabled, destroyed.
/// </summary>
public abstract class Component
{
    readonly ComponentHooks hooks;
    bool enabled = true;
    bool isCreated;
    bool hasStarted;

    protected Component() => hooks = ComponentHooks.Of(GetType());

    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    public UIRect Rect => Object.Rect;

    public bool Destroyed { get; private set; }

    /// <summary>Whether the component gets its frames now.</summary>
    public bool Running { get; private set; }

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (value && isCreated && Object.ActiveInScene) Activate();
            else if (!value) Stop();
        }
    }

    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnStarted() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    protected virtual void OnPaused(bool isPaused) { }

    protected virtual void OnQuit() { }

    /// <summary>Runs an enumerator step by step: its first part at once, the rest as its waits end.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => Routines.StopAll(this);

    public void Remove()
    {
        if (!Destroyed) Object.Remove(this);
    }

    internal void Create()
    {
        if (isCreated || Destroyed) return;
        isCreated = true;
        if (hooks.Created) Guard.Run(this, static component => component.OnCreated());
    }

    internal void Activate()
    {
        Create();
        if (Running || !enabled || Destroyed || !Object.ActiveInScene) return;
        Running = true;
        if (hooks.EveryFrame || hooks.EveryLateFrame || hooks.Started && !hasStarted) Loop.Register(this);
        if (hooks.Enabled) Guard.Run(this, static component => component.OnEnabled());
    }

    /// <summary>The object was hidden: its routines end, whether or not the component itself is enabled.</summary>
    internal void Deactivate()
    {
        StopAllRoutines();
        Stop();
    }

    void Stop()
    {
        if (!Running) return;
        Running = false;
        if (hooks.Disabled) Guard.Run(this, static component => component.OnDisabled());
    }

    internal void Destroy()
    {
        if (Destroyed) return;
        Deactivate();
        Destroyed = true;
        if (isCreated && hooks.Destroyed) Guard.Run(this, static component => component.OnDestroyed());
    }

    internal void Start()
    {
        if (hasStarted || !Running) return;
        hasStarted = true;
        if (hooks.Started) Guard.Run(this, static component => component.OnStarted());
    }

    internal void Frame()
    {
        if (hooks.EveryFrame && Running) OnFrame();
    }

    internal void LateFrame()
    {
        if (hooks.EveryLateFrame && Running) OnLateFrame();
    }

    /// <summary>Whether the component is in the loop's list.</summary>
    internal bool IsInLoop { get; set; }

    internal bool NeedsFrames => Running && (hooks.EveryFrame || hooks.EveryLateFrame);

    internal void Pause(bool isPaused)
    {
        if (isCreated && !Destroyed) OnPaused(isPaused);
    }

    internal void Quit()
    {
        if (isCreated && !Destroyed) OnQuit();
    }

    public static bool operator ==(Component? a, Component? b) =>
        ReferenceEquals(a, b) || (a is null || a.Destroyed) && (b is null || b.Destroyed);

    public static bool operator !=(Component? a, Component? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => Object is null ? GetType().Name : $"{Object}:{GetType().Name}";
}
