namespace Plumefrolic;

/// <summary>An animated change of a portrait, which can be completed at once.</summary>
sealed class PortraitChange(Action<float> show, float seconds, TweenEasingType easing)
{
    float time;

    public bool IsOver { get; private set; }

    public void Step(float delta)
    {
        time += delta;
        if (time >= seconds) Finish();
        else show(TweenEasing.Of(easing, time / seconds));
    }

    public void Finish()
    {
        if (IsOver) return;
        IsOver = true;
        show(1f);
    }
}
