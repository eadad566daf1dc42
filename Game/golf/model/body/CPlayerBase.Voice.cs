namespace Plumefrolic;

/// <content>The golfer's voice.</content>
public partial class CPlayerBase
{
    readonly GolferVoice voice = new();

    public virtual void PlayAnimationVoice(PLAYERANIMATION ani, double petvoicetime) => voice.Say(mCharType, ani, petvoicetime);

    /// <summary>Plays the voice of a golfer who isn't there.</summary>
    public static void PlayAnimationVoiceStandalone(eCHAR_TYPE charType, PLAYERANIMATION ani, double petvoicetime) =>
        (CPlayerManager.PlayerOutGameInstance()?.voice ?? new GolferVoice()).Say(charType, ani, petvoicetime);

    public void StopAnimationVoice() => voice.Stop();

    public double GetAnimationVoiceTime() => voice.m_fAnimationVoiceTime;
}
