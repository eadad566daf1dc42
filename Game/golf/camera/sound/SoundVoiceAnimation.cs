namespace Plumefrolic;

/// <summary>What can be heard from a golfer or caddie during a movement, in both voice languages.</summary>
public sealed class SoundVoiceAnimation
{
    [ExcelKey("ANIMATION")] public string animation = "";
    [ExcelKey("VOICES_KOR")] public string[]? voices_kor;
    [ExcelKey("VOICES_JPN")] public string[]? voices_jpn;
}
