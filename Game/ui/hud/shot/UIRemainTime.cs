namespace Plumefrolic;

/// <summary>The seconds that are left of the turn, where turns end by themselves. The last ones tick.</summary>
public sealed class UIRemainTime : UIGameBase
{
    const int LastSeconds = 10;

    static readonly Color Usual = Color.Parse("#FFF9EC");
    static readonly Color Late = Color.Parse("#FF8A6B");

    public SceneObject m_Clock;
    public Lettering m_Time;

    int shown = -1;

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && Room.IsMatchRule;
    }

    protected override void OnFrame()
    {
        bool counts = Golfer is { m_bMain: true, PlayerState: >= PLAYERSTATE.PS_AIM and < PLAYERSTATE.PS_REPLAYSWING };
        m_Clock.Active = counts;
        if (!counts || (int)Golfer!.m_RemainTime is var seconds && seconds == shown) return;
        shown = seconds;
        m_Time.Content = $"{seconds}";
        m_Time.Color = seconds < LastSeconds ? Late : Usual;
        if (seconds < LastSeconds) SoundManager.Instance?.PlayGameSE(seconds < LastSeconds / 2 ? "SE_Play_fallbacktime02" : "SE_Play_fallbacktime01", 1f);
    }
}
