namespace Plumefrolic;

/// <summary>The voice clips of a golfer or caddie for one animation, in both voice languages.</summary>
public sealed class SoundVoiceAnimation
{
    [ExcelKey("ANIMATION")] public string animation = "";
    [ExcelKey("VOICES_KOR")] public string[]? voices_kor;
    [ExcelKey("VOICES_JPN")] public string[]? voices_jpn;
}
