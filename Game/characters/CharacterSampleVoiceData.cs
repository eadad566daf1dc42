namespace Q4;

/// <summary>Something that a golfer likes to say.</summary>
public sealed class CharacterSampleVoiceData
{
    [ExcelKey("ID")] public eCHAR_TYPE charType;
    [ExcelKey("INDEX")] public int index;

    /// <summary>The recording. Until there is one, the line is read: this is also the key of its text.</summary>
    [ExcelKey("KR_VOICE")] public string kr_voice = "";
    [ExcelKey("JP_VOICE")] public string jp_voice = "";
}
