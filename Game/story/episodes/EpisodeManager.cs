using System.Numerics;

namespace Q4;

/// <summary>How large portraits are shown in scenes, and which lines are heard as well as read.</summary>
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

    public Vector3 GetScale(string resName) =>
        charScaleTableDataDic.GetValueOrDefault(resName) is { scale: var scale } ? new Vector3(scale, scale, 1f) : Vector3.One;

    /// <summary>Empty for a line that nobody has spoken.</summary>
    public string GetVoicePath(string textKey) => voiceTableDataDic.GetValueOrDefault(textKey)?.voicePath ?? "";

    public sealed class CharacterScale
    {
        [ExcelKey("FILE_NAME")] public string resName = "";
        [ExcelKey("SCALE")] public float scale = 1f;
    }

    public sealed class Voice
    {
        [ExcelKey("TEXT")] public string textKey = "";
        [ExcelKey("VOICE")] public string voicePath = "";
    }
}
