namespace Plumefrolic;

/// <summary>The seconds that a shot has gained, in matches with a time bonus.</summary>
public sealed class UITimePoint : Component
{
    public Q4Text timeText;
    public ClipPlayer rootAnimation;

    protected override void OnCreated() => timeText.text = "+0";

    public void Show(bool isActive, int remainTime)
    {
        Object.Active = isActive;
        if (!isActive) return;
        timeText.text = $"+{remainTime}";
        rootAnimation.Play(rootAnimation.Clips[0].Name);
    }
}
