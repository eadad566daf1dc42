namespace Plumefrolic;

/// <summary>An animated change of a portrait, which can be completed at once.</summary>
sealed class StoryTween(Action<float> apply, float seconds, TweenEasingType easing)
{
    float time;

    public bool IsOver { get; private set; }

    public void Step(float delta)
    {
        time += delta;
        if (time >= seconds) Finish();
        else apply(TweenEasing.Evaluate(easing, time / seconds));
    }

    public void Finish()
    {
        if (IsOver) return;
        IsOver = true;
        apply(1f);
    }
}
