namespace Q4.effect;

/// <summary>Ends an effect at a certain time of the ball's flight, once that time is known.</summary>
public sealed class EffectLifeTimeBall : Component
{
    Func<CPhysics, float?>? getEndTime;

    public void Begin(Func<CPhysics, float?> getEndTime) => this.getEndTime = getEndTime;

    protected override void OnFrame()
    {
        CPhysics physics = CPhysics.Instance;
        if (getEndTime is null || getEndTime(physics) is not { } endTime || physics.GetCurTime() < endTime) return;
        getEndTime = null;
        Object.Get<Effect>()?.StateToFadeOut();
    }
}
