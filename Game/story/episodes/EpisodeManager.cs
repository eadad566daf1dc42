using System.Numerics;

namespace Q4;

/// <summary>The size of portraits in scenes, and the recordings of texts.</summary>
public sealed class EpisodeManager : Singleton<EpisodeManager>
{
    Dictionary<string, CharacterScale> charScaleTableDataDic = [];
    Dictionary<string, Voice> voiceTableDataDic = [];

    public void Parse()
    {
        charScaleTableDataDic = BinaryParser.StartLoadData<CharacterScale>("EPISODE_CHARACTER_SCALE_TABLE_data")
            .DistinctBy(static row => row.resName).ToDictionary(static row => row.resName);
        voiceTableDataDic = BinaryParser.StartLoadData<Voice>("EPISODE_SOUND_TABLE_data")
            .DistinctBy(static row => row.textKey).ToDictionary(static row => row.textKey);
    }

    /// <returns>A path such as "D01_BUNDLE/VOICE_D01_BIRDIE"; empty for a text without a recording.</returns>
    public string GetVoicePath([TextKey] string textKey) => voiceTableDataDic.GetValueOrDefault(textKey)?.voicePath ?? "";

    public Vector3 GetScale(string resName) =>
        charScaleTableDataDic.GetValueOrDefault(resName) is { scale: var scale } ? new Vector3(scale, scale, 1f) : Vector3.One;

    public sealed class Voice
    {
        [ExcelKey("TEXT")] public string textKey = "";
        [ExcelKey("VOICE")] public string voicePath = "";
    }

    public sealed class CharacterScale
    {
        [ExcelKey("FILE_NAME")] public string resName = "";
        [ExcelKey("SCALE")] public float scale = 1f;
    }
}
