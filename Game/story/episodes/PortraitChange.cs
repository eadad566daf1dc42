namespace Plumefrolic;

/// <summary>Something about a portrait that is on its way: it can be brought to its end at once.</summary>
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
