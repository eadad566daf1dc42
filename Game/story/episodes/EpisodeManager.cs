using System.Numerics;

namespace Q4;

/// <summary>How large portraits are shown in scenes.</summary>
public sealed class EpisodeManager : Singleton<EpisodeManager>
{
    Dictionary<string, CharacterScale> charScaleTableDataDic = [];

    public void Parse() =>
        charScaleTableDataDic = BinaryParser.StartLoadData<CharacterScale>("EPISODE_CHARACTER_SCALE_TABLE_data")
            .DistinctBy(static row => row.resName).ToDictionary(static row => row.resName);

    public Vector3 GetScale(string resName) =>
        charScaleTableDataDic.GetValueOrDefault(resName) is { scale: var scale } ? new Vector3(scale, scale, 1f) : Vector3.One;

    public sealed class CharacterScale
    {
        [ExcelKey("FILE_NAME")] public string resName = "";
        [ExcelKey("SCALE")] public float scale = 1f;
    }
}
