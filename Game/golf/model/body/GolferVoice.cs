namespace Plumefrolic;

/// <summary>Plays a golfer's voice during animations. All voices share one channel, so golfers let each other finish.</summary>
public sealed class GolferVoice
{
    const float MinPause = 1f;

    readonly Dictionary<PLAYERANIMATION, double> m_sAnimationVoiceTimeDic = [];

    /// <summary>The real time at which this golfer last said something.</summary>
    public double m_fAnimationVoiceTime { get; private set; }

    /// <summary>Whether the golfer may speak even if somebody else is speaking, as for the result of a hole.</summary>
    static bool HasPriority(PLAYERANIMATION ani) => ani is PLAYERANIMATION.PA_APPEAR or PLAYERANIMATION.PA_PUTTERLONG_SUCCESS
        or (>= PLAYERANIMATION.PA_PUTTERSHORT_SUCCESS and <= PLAYERANIMATION.PA_HOLE_DOUBLEBOGEY)
        or PLAYERANIMATION.PA_SUBRESULT_HAPPY or PLAYERANIMATION.PA_SUBRESULT_SAD;

    static bool Interrupts(PLAYERANIMATION ani) => HasPriority(ani)
        || ani is PLAYERANIMATION.PA_DRIVER_FINISH_PERFECT or PLAYERANIMATION.PA_PUTTER_STAND_APPEAR or PLAYERANIMATION.PA_CONCEDE;

    /// <param name="petvoicetime">The real time at which the caddie last spoke; negative if that doesn't matter.</param>
    public void Say(eCHAR_TYPE golfer, PLAYERANIMATION ani, double petvoicetime)
    {
        double now = Clock.RealTime;
        if (CEngine.Instance is not { m_bUsePlayerVoice: true } || SoundManager.Instance is not { } sound) return;
        if (m_sAnimationVoiceTimeDic.TryGetValue(ani, out double lastTime) && now - lastTime < MinPause) return;
        if (!HasPriority(ani) && petvoicetime > 0 && (now - petvoicetime < MinPause || m_fAnimationVoiceTime >= petvoicetime)) return;
        if (Interrupts(ani)) Stop();
        else if (sound.IsSpeaking) return;
        string line = SoundVoiceAnimationData.Instance.GetPlayerVoiceRandom(golfer, ani);
        if (line.Length == 0) return;
        sound.PlayVoice($"{golfer}_BUNDLE/{line}", 1f);
        UIWindowManager.Instance?.InGame?.GetGameUI<UIGolferTalk>()?.Say(golfer, line);
        m_sAnimationVoiceTimeDic[ani] = m_fAnimationVoiceTime = now;
    }

    public void Stop()
    {
        m_sAnimationVoiceTimeDic.Clear();
        m_fAnimationVoiceTime = 0;
        SoundManager.Instance?.StopVoice(0f);
    }
}
