namespace Q4;

/// <summary>A line that a golfer says.</summary>
public sealed class CharacterSampleVoiceData
{
    [ExcelKey("ID")] public eCHAR_TYPE charType;
    [ExcelKey("INDEX")] public int index;

    /// <summary>The recording. Until it exists, the line is shown as text: this is also its text key.</summary>
    [ExcelKey("KR_VOICE")] public string kr_voice = "";
    [ExcelKey("JP_VOICE")] public string jp_voice = "";
}
