namespace Q4.effect;

/// <summary>Ends an effect at a certain time of the ball's flight, once that time is known.</summary>
public sealed class EffectLifeTimeBall : Component
{
    Func<CPhysics, float?>? end;

    public void Begin(Func<CPhysics, float?> end) => this.end = end;

    protected override void OnFrame()
    {
        CPhysics ball = CPhysics.Instance;
        if (end is null || end(ball) is not { } moment || ball.GetCurTime() < moment) return;
        end = null;
        Object.Get<Effect>()?.StateToFadeOut();
    }
}
