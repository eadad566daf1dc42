namespace Plumefrolic;

/// <summary>
/// The seconds left for the turn, in modes with a time limit, with a ring that turns once a second. The last seconds tick.
/// </summary>
public sealed class UIRemainTime : UIGameBase
{
    const int mLastCount = 10;

    public Lettering mTime;
    public Lettering mLastTime;
    public SceneObject mBackImage;
    public Image mCircleImage;
    public SceneObject mTimePoint;

    int m_nPrevTime = -1;
    bool _isShowTimePoint;

    /// <summary>Watchers of stroke rounds don't need the clock.</summary>
    static bool HasClock => Room.IsMatchRule || (Room.IsClanWarMatchMode || Room.IsMultiFriendlyMatchGame) && !Room.IsObserverMode;

    protected override void OnCreated() => _isShowTimePoint = Room.IsSwitchMatchGame;

    public override bool IsActive
    {
        get => base.IsActive;
        set => base.IsActive = value && HasClock;
    }

    protected override void OnFrame()
    {
        CPlayer? golfer = Golfer;
        bool isCounting = golfer?.IsShowRemainTime() == true;
        mBackImage.Active = isCounting;
        mTimePoint.Active = isCounting && _isShowTimePoint && golfer!.m_bMyPlayer;
        if (!isCounting) return;
        float remainingSeconds = MathF.Max(golfer!.m_RemainTime, 0f);
        bool isEnding = remainingSeconds <= mLastCount;
        (mTime.Enabled, mLastTime.Enabled) = (!isEnding, isEnding);
        (mCircleImage.FillAmount, mCircleImage.FillReversed) = GetRingFill(remainingSeconds);
        if ((int)remainingSeconds != m_nPrevTime) ShowSeconds(m_nPrevTime = (int)remainingSeconds);
    }

    /// <summary>The ring fills in one second and empties in the next.</summary>
    public static (float Fill, bool Reversed) GetRingFill(float remainingSeconds)
    {
        float fraction = remainingSeconds - MathF.Floor(remainingSeconds);
        return (int)remainingSeconds % 2 == 1 ? (fraction, true) : (1f - fraction, false);
    }

    void ShowSeconds(int seconds)
    {
        mTime.Content = mLastTime.Content = seconds.ToString("00");
        if (seconds >= mLastCount) return;
        SoundManager.Instance?.PlayGameSE(seconds < mLastCount / 2 ? "SE_Play_fallbacktime02" : "SE_Play_fallbacktime01", 1f);
    }
}
