namespace Q4;

/// <summary>A kind of fade.</summary>
public abstract class UIFadeInOutControl : Component
{
    public eFadingType FadingType { get; protected set; } = eFadingType.fadeOutFinish;

    public eFadingEffectType FadingEffectType { get; protected set; }

    public UIFadeInOutAttribute FadeInOutAttribute { get; } = new();

    public bool IsPlaying => FadingType is eFadingType.fadeIn or eFadingType.fadeOut;

    public bool IsActive { get => Object.Active; set => Object.Active = value; }

    protected override void OnCreated() => Initialize();

    public void ClearFadingAttribute() => FadeInOutAttribute.Clear();

    public abstract void Initialize();

    public abstract void StartFadeInOut(eFadingType fadingType);

    /// <summary>Stops a running fade at its current state.</summary>
    public virtual void Interrupt() => StopAllRoutines();
}
